/*
 * Renders a labelled text field, or plain text in the same frame when it is read-only.
 * useFieldFrame splits the props into those for the frame around the field, the ARIA attributes,
 * and the rest, which end up on the input element.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper } from "../field/FormFieldWrapper";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { useFieldFrame } from "../field/use-field-frame";
import { Icon } from "../icon/Icon";
import styles from "./Input.module.css";
import type { InputIcon, InputSize } from "./input.types";

interface InputProps extends FieldFrameProps, Omit<ComponentPropsWithRef<"input">, "readOnly"> {
  inputSize?: InputSize;
  icon?: InputIcon;
  error?: boolean;
}

/** A fixed-length mask, which doesn't reveal the password's length. */
const HIDDEN = "••••••••";

/** A single-line text field. */
export function Input(props: InputProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  // The class name goes to the box around the input, and the size and icon are taken out so that
  // they don't reach the DOM element.
  const { inputSize = "md", icon, className, ...input } = control;
  if (readOnly) {
    // An empty value still wins over defaultValue, since only null and undefined fall through. An
    // empty password stays empty instead of showing a mask.
    const value = String(input.value ?? input.defaultValue ?? "");
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText id={id} value={value && input.type === "password" ? HIDDEN : value} />
      </FormFieldWrapper>
    );
  }
  // On the input, the caller's props come after type="text" and can replace it, for example with
  // "password", but id and the text's class come last and can't be overridden.
  return (
    <FormFieldWrapper {...frame}>
      <div
        className={classNames(
          styles.input,
          styles[`input--${inputSize}`],
          hasError && styles["input--error"],
          input.disabled && styles["input--disabled"],
          className,
        )}
      >
        {icon && <Icon source={icon.source} size="small" className={styles.input__icon} />}
        <input type="text" {...aria} {...input} id={id} className={styles.input__text} />
      </div>
    </FormFieldWrapper>
  );
}
