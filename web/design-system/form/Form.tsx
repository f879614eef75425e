/*
 * Renders a form element with an optional header and footer, and takes over its submit and keydown
 * events. Primary buttons below it sign up through `PrimarySubmitRegistry`; the shortcut clicks
 * the one that fits, so it takes the same path through `handleSubmit` as a mouse click.
 */
import {
  type ComponentPropsWithRef,
  type KeyboardEvent,
  type ReactNode,
  type SubmitEvent,
  useCallback,
  useState,
} from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { PrimarySubmitRegistry } from "../button/primary-submit-registry";
import { classNames } from "../class-names";
import { useRegainedFocus } from "../focus/use-regained-focus";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./Form.module.css";

interface FormProps extends ComponentPropsWithRef<"form"> {
  labelText?: ReactNode;
  helperText?: ReactNode;
  /** After the fields: a save bar, or buttons. */
  formFooter?: ReactNode;
}

/**
 * Exactly one of Ctrl and Cmd: with both held, `true !== true` is false and the key is left alone.
 */
const isSubmitShortcut = (event: KeyboardEvent) =>
  event.key === "Enter" && event.ctrlKey !== event.metaKey && !event.altKey && !event.shiftKey;

/** React bubbles events through portals, so a form also receives those of a dialog rendered inside it. */
function isFromNestedLayer({ target, currentTarget }: KeyboardEvent) {
  // For a field of this form the nearest match is the form, which contains itself, so the result
  // is false. In a dialog it is the modal box, which doesn't contain the form.
  const layer = target instanceof Element ? target.closest('form, [aria-modal="true"]') : null;
  return layer !== null && !layer.contains(currentTarget);
}

/**
 * A form that never reloads the page and never submits a form around it. Ctrl+Enter or Cmd+Enter submits it, as long
 * as it has a single primary submit button.
 */
export function Form({
  labelText,
  helperText,
  formFooter,
  onSubmit,
  onKeyDown,
  className,
  children,
  ...others
}: FormProps) {
  const regainedFocus = useRegainedFocus();
  // Changed in place without a render, since it is read when a key is pressed.
  const [buttons] = useState(() => new Set<HTMLButtonElement>());
  const register = useCallback(
    (button: HTMLButtonElement) => {
      buttons.add(button);
      return () => void buttons.delete(button);
    },
    [buttons],
  );

  function handleSubmit(event: SubmitEvent<HTMLFormElement>) {
    event.preventDefault();
    event.stopPropagation();
    // A submit that bubbles up from a form in a portal has another target, and ends here without a
    // call.
    if (event.target === event.currentTarget) onSubmit?.(event);
  }

  function handleKeyDown(event: KeyboardEvent<HTMLFormElement>) {
    // The caller goes first, so that it can claim the key with `preventDefault`.
    onKeyDown?.(event);
    if (event.defaultPrevented || isComposing(event) || !isSubmitShortcut(event) || isFromNestedLayer(event)) return;
    // The registry's context reaches through portals too, so a button counts only if this is the
    // form that it submits.
    const [button, another] = [...buttons].filter(
      (candidate) => candidate.isConnected && candidate.form === event.currentTarget,
    );
    // `click()` still works on a button that is just `aria-disabled`, so both states are checked.
    if (!button || another || button.disabled || button.ariaDisabled === "true") return;
    button.click();
    event.preventDefault();
  }

  return (
    <PrimarySubmitRegistry value={register}>
      <form
        {...regainedFocus}
        {...others}
        className={classNames(styles.form, className)}
        onSubmit={handleSubmit}
        onKeyDown={handleKeyDown}
      >
        {(labelText || helperText) && (
          <div className={styles.form__header}>
            {labelText && <Heading size="sm">{labelText}</Heading>}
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
