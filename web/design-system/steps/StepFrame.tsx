import { type ReactNode, useId } from "react";
import { createPortal } from "react-dom";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import { Form } from "../form/Form";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./StepFrame.module.css";

interface StepFrameProps {
  title: ReactNode;
  /** Use `h2` under another heading, as in a dialog. */
  titleAs?: "h1" | "h2";
  description?: ReactNode;
  /** Above the title, such as a `Stepper`. */
  banner?: ReactNode;
  /** The frame is the form around the fields. */
  formId?: string;
  /** Called by the primary button, and by Enter in a field. Leave it out where the step contains a form of its own. */
  onSubmit?: () => void;
  /** Reads "Next", or "Finish" on the last step, unless it has `children`. */
  primaryButton?: ButtonProps;
  isLastStep?: boolean;
  /** Says why the primary button is disabled. */
  primaryButtonDisabledTooltip?: ReactNode;
  /** Reads "Skip" unless it has `children`. */
  secondaryButton?: ButtonProps;
  /** Renders the buttons in this element, such as a bar at the bottom of a narrow window. */
  actionsContainer?: HTMLElement | null;
  className?: string;
  "data-testid"?: string;
  children?: ReactNode;
}

/** One step of a sequence: title, fields and buttons. The caller keeps track of which step is shown. */
export function StepFrame({
  title,
  titleAs = "h1",
  description,
  banner,
  formId: givenId,
  onSubmit,
  primaryButton,
  isLastStep = false,
  primaryButtonDisabledTooltip,
  secondaryButton,
  actionsContainer,
  className,
  "data-testid": testId,
  children,
}: StepFrameProps) {
  const ownId = useId();
  const formId = givenId ?? ownId;
  const isBlocked = primaryButton?.disabled && !primaryButton.loading;
  const actions = (primaryButton || secondaryButton) && (
    <div className={styles.actions}>
      {primaryButton && (
        <Button
          kind="primary"
          size="lg"
          {...(onSubmit && { type: "submit", form: formId })}
          tooltipContent={isBlocked && primaryButtonDisabledTooltip}
          {...primaryButton}
          className={classNames(styles.primary, primaryButton.className)}
        >
          {primaryButton.children ?? (isLastStep ? "Finish" : "Next")}
        </Button>
      )}
      {secondaryButton && (
        <Button kind="plain" size="lg" {...secondaryButton}>
          {secondaryButton.children ?? "Skip"}
        </Button>
      )}
    </div>
  );

  const content = (
    <>
      {banner}
      <div>
        <Heading as={titleAs} size="xl" textWrap="balance">
          {title}
        </Heading>
        {description && (
          <Text as="div" size="lg" className={styles.description}>
            {description}
          </Text>
        )}
      </div>
      {children && <div className={styles.fields}>{children}</div>}
      {actionsContainer ? createPortal(actions, actionsContainer) : actions}
    </>
  );
  const frame = { className: classNames(styles.step, className), "data-testid": testId };
  if (!onSubmit) return <div {...frame}>{content}</div>;
  return (
    <Form {...frame} id={formId} noValidate onSubmit={() => onSubmit()}>
      {content}
    </Form>
  );
}
