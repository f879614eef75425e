import { type ComponentPropsWithRef, type KeyboardEvent, type ReactNode, useCallback, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { PrimarySubmitRegistry } from "../button/primary-submit-registry";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./Form.module.css";

interface FormProps extends ComponentPropsWithRef<"form"> {
  labelText?: ReactNode;
  helperText?: ReactNode;
  /** After the fields: a save bar, or buttons. */
  formFooter?: ReactNode;
}

const isSubmitShortcut = (event: KeyboardEvent) =>
  event.key === "Enter" && event.ctrlKey !== event.metaKey && !event.altKey && !event.shiftKey;

/** A form that Ctrl+Enter or Cmd+Enter submits, as long as it has a single primary submit button. */
export function Form({ labelText, helperText, formFooter, onKeyDown, className, children, ...others }: FormProps) {
  const [buttons] = useState(() => new Set<HTMLButtonElement>());
  const register = useCallback(
    (button: HTMLButtonElement) => {
      buttons.add(button);
      return () => void buttons.delete(button);
    },
    [buttons],
  );

  function handleKeyDown(event: KeyboardEvent<HTMLFormElement>) {
    onKeyDown?.(event);
    if (event.defaultPrevented || isComposing(event) || !isSubmitShortcut(event)) return;
    const [button, another] = [...buttons].filter(
      (candidate) => candidate.isConnected && candidate.form === event.currentTarget,
    );
    if (!button || another || button.disabled || button.ariaDisabled === "true") return;
    button.click();
    event.preventDefault();
  }

  return (
    <PrimarySubmitRegistry value={register}>
      <form {...others} className={classNames(styles.form, className)} onKeyDown={handleKeyDown}>
        {(labelText || helperText) && (
          <div className={styles.form__header}>
            {labelText && (
              <Heading size="sm" className={styles.form__label}>
                {labelText}
              </Heading>
            )}
            {helperText && (
              <Text as="p" size="sm" textWrap="balance" className={styles.form__helper}>
                {helperText}
              </Text>
            )}
          </div>
        )}
        {children}
        {formFooter && <div className={styles.form__footer}>{formFooter}</div>}
      </form>
    </PrimarySubmitRegistry>
  );
}
