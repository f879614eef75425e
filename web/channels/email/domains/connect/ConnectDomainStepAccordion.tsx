/*
 * Draws one step of the connect wizard: a header with an indicator and, while the step is current,
 * its content. The component holds no state; it derives whether the step is completed, disabled or
 * current from its props, so the parent moves the wizard on by changing them. A disabled step
 * explains itself in a tooltip that can be reached by keyboard.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import styles from "./ConnectDomain.module.css";

interface ConnectDomainStepAccordionProps {
  label: string;
  icon: IconComponent;
  isOpen: boolean;
  /** Marks the step as completed, and is shown beside its label. */
  completedValue?: string;
  isPreviousStepCompleted?: boolean;
  isLoading?: boolean;
  children: ReactNode;
}

/** A step of the wizard. Only progress opens and closes it, so its header is no button. */
export function ConnectDomainStepAccordion({
  label,
  icon,
  isOpen,
  completedValue,
  isPreviousStepCompleted = false,
  isLoading = false,
  children,
}: ConnectDomainStepAccordionProps) {
  // Compared with undefined rather than tested for truth, so even an empty string counts as
  // completed.
  const isCompleted = completedValue !== undefined;
  // A loading step is not treated as disabled, so it shows its loader without the tooltip about
  // the previous step.
  const isDisabled = !isPreviousStepCompleted && !isCompleted && !isLoading;
  // Completion wins over being open: once a step has a completed value, its content is unmounted
  // even if the parent still passes it as open.
  const isCurrent = isOpen && !isCompleted && !isDisabled;

  function renderIndicator() {
    // Checked first, so a completed step that is still loading shows the loader instead of the
    // check mark.
    if (isLoading) return <Loader size="sm" />;
    if (isCompleted) return <Icon source={CheckCircleFilled} color={DesignToken.ContentBasicPositive} />;
    return <Icon source={icon} />;
  }

  const header = (
    <div className={classNames(styles.header, isDisabled && styles["header--disabled"])}>
      {renderIndicator()}
      <Text as="h3" bold>
        {label}
      </Text>
      {isCompleted && <Text className={styles.value}>{completedValue}</Text>}
    </div>
  );

  return (
    <li className={styles.step} aria-current={isCurrent ? "step" : undefined}>
      {isDisabled ? (
        <Tooltip
          kind="invert"
          placement="top"
          portal
          focusableTrigger
          triggerClassName={styles.trigger}
          triggerRenderer={header}
        >
          Complete the previous step to continue
        </Tooltip>
      ) : (
        header
      )}
      {/* Hidden rather than unmounted while loading, so that the step keeps its state. */}
      {isCurrent && (
        <div hidden={isLoading}>
          <div className={styles.content}>{children}</div>
        </div>
      )}
    </li>
  );
}
