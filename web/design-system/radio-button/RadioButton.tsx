/*
 * Draws a custom radio circle around a native radio input, with an optional label and helper text.
 * Read-only can come from the prop or from the surrounding field context. HTML's readonly has no
 * effect on radio inputs, so the click and change handlers enforce it here. The presentational
 * form returns early, without an input, and is hidden from assistive technology.
 */
import { type ComponentPropsWithRef, type MouseEvent, type ReactNode, useId } from "react";
import { noop } from "@/foundation/async/noop";
import { classNames } from "../class-names";
import { FieldDescription } from "../field/FieldDescription";
import { useFieldContext } from "../field/field-context";
import { Text } from "../text/Text";
import styles from "./RadioButton.module.css";

interface RadioButtonProps extends Omit<ComponentPropsWithRef<"input">, "type"> {
  description?: ReactNode;
  /** Renders a non-interactive radio button, for a card or row that is itself the control. */
  presentational?: boolean;
}

export function RadioButton({
  checked,
  disabled = false,
  readOnly: isReadOnlyItself = false,
  children,
  description,
  presentational = false,
  className,
  onChange = noop,
  onClick,
  ...input
}: RadioButtonProps) {
  const { readOnly: isFormReadOnly } = useFieldContext();
  const readOnly = isReadOnlyItself || isFormReadOnly;
  const helperId = useId();
  const rootClassName = classNames(
    styles["radio-button"],
    checked && styles["radio-button--selected"],
    disabled && styles["radio-button--disabled"],
    readOnly && styles["radio-button--read-only"],
    className,
  );
  const dot = <span className={styles["radio-button__inner-circle"]} />;
  // Has to stay below the hooks, which must run in every render whichever form is drawn.
  if (presentational)
    return (
      <div aria-hidden="true" className={rootClassName}>
        <div className={styles["radio-button__circle"]}>{dot}</div>
      </div>
    );

  function handleClick(event: MouseEvent<HTMLInputElement>) {
    // Cancelling the click makes the browser put back the previous selection. The caller's onClick
    // still runs.
    if (readOnly) event.preventDefault();
    onClick?.(event);
  }

  // aria-describedby stands before the spread props, so a caller may replace it; type, checked and
  // the handlers stand after them and can't be replaced that way. The description lies outside the
  // label, so it is announced as a description and not as part of the name.
  return (
    <div className={rootClassName}>
      <label className={styles["radio-button__label"]}>
        <div className={styles["radio-button__circle"]}>
          {dot}
          <input
            aria-describedby={description ? helperId : undefined}
            {...input}
            type="radio"
            className={styles["radio-button__input"]}
            checked={checked}
            disabled={disabled}
            readOnly={readOnly}
            onClick={handleClick}
            onChange={readOnly ? noop : onChange}
          />
        </div>
        {children && (
          <Text as="div" className={styles["radio-button__text"]}>
            {children}
          </Text>
        )}
      </label>
      {description && (
        <FieldDescription id={helperId} className={styles["radio-button__helper"]}>
          {description}
        </FieldDescription>
      )}
    </div>
  );
}
