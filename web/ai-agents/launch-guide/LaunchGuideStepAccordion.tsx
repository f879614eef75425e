/*
 * Draws one step of the guide as a list item with a header button and a collapsible body. It holds
 * no open state of its own: the header calls onOpen or onClose, and the parent answers with a new
 * isOpen. Description, actions and footer are each left out when empty.
 */
import { type ReactNode, useId } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Collapsible } from "@/design-system/motion/Collapsible";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Circle } from "@/icons/lib/Circle";
import styles from "./LaunchGuide.module.css";

interface LaunchGuideStepAccordionProps {
  title: string;
  description?: ReactNode;
  /** Shown while the step is closed. */
  badge?: ReactNode;
  /**
   * Callers may pass a condition's false result, as in "enabled && ...", and no empty wrapper is
   * rendered for it.
   */
  footer?: ReactNode;
  children?: ReactNode;
  isComplete: boolean;
  isOpen: boolean;
  onOpen: () => void;
  onClose: () => void;
}

export function LaunchGuideStepAccordion(props: LaunchGuideStepAccordionProps) {
  const { title, description, badge, footer, children, isComplete, isOpen, onOpen, onClose } = props;
  // Links the header's aria-controls to the body, with an id that stays unique when several steps
  // are on the page.
  const contentId = useId();
  // As the button's aria-label this replaces its inner text for assistive technology, so it must
  // contain the title as well as the status, for example "Connect your channels incomplete". The
  // badge isn't part of that name.
  const state = `${title} ${isComplete ? "complete" : "incomplete"}`;
  return (
    <li className={classNames(styles.step, isOpen && styles["step--open"])}>
      <button
        type="button"
        aria-label={state}
        aria-expanded={isOpen}
        aria-controls={contentId}
        className={styles.step__header}
        onClick={isOpen ? onClose : onOpen}
      >
        <Icon
          source={isComplete ? CheckCircle : Circle}
          aria-label={state}
          color={isComplete ? DesignToken.ContentBasicPositive : DesignToken.ContentBasicDisabled}
        />
        <Text as="span" bold={isComplete || !isOpen} className={styles.step__title}>
          {title}
        </Text>
        {!isOpen && badge}
        <Icon source={ChevronDown} className={styles.step__chevron} />
      </button>
      <Collapsible id={contentId} isOpen={isOpen}>
        <div className={styles.step__content}>
          {description && (
            <Text as="p" size="sm" className={styles.secondary}>
              {description}
            </Text>
          )}
          {children && <div className={styles.step__actions}>{children}</div>}
          {footer && <div className={styles.step__footer}>{footer}</div>}
        </div>
      </Collapsible>
    </li>
  );
}
