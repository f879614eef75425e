/*
 * Draws a multi-line field inside the shared field frame. `useFieldFrame` splits the props into
 * those for the frame, the ARIA attributes and those for the control, and the control's part ends
 * up on a native textarea or, when read-only, as static text.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper } from "../field/FormFieldWrapper";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { useFieldFrame } from "../field/use-field-frame";
import { Text } from "../text/Text";
import styles from "./Textarea.module.css";

interface TextareaProps extends FieldFrameProps, Omit<ComponentPropsWithRef<"textarea">, "readOnly"> {
  error?: boolean;
  noDataFallbackText?: string;
}

/** A multi-line text field. */
export function Textarea(props: TextareaProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  const { placeholder = "Enter value", noDataFallbackText, className, ...textarea } = control;
  // No textarea is rendered here, so the text is worked out by hand: `value` wins over
  // `defaultValue`, and an empty `value` still counts because `??` skips just null and undefined.
  if (readOnly)
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText
          id={id}
          value={String(textarea.value ?? textarea.defaultValue ?? "")}
          noDataFallbackText={noDataFallbackText}
          className={styles["textarea__read-only"]}
        />
      </FormFieldWrapper>
    );
  // The caller's `className` goes to the outer box, not to the textarea inside it.
  return (
    <FormFieldWrapper {...frame}>
      <Text
        as="div"
        className={classNames(
          styles.textarea,
          hasError && styles["textarea--error"],
          textarea.disabled && styles["textarea--disabled"],
          className,
        )}
      >
        <textarea {...aria} {...textarea} id={id} placeholder={placeholder} className={styles.textarea__text} />
      </Text>
    </FormFieldWrapper>
  );
}
