/*
 * Binds one text field to the surrounding form and prepares the props for its label, control and
 * error. One generated id ties the three together: the label points to it, and the error's id is
 * derived from it. Value and error come from `useFormField`, so this must be called inside that
 * form's provider.
 */
import { type ChangeEvent, useId } from "react";
import { useFormField } from "../form-state";
import type { FieldProps } from "./field-parts";

export interface TextFieldOptions extends FieldProps {
  ariaLabel?: string;
  ariaLabelledBy?: string;
  type?: string;
  autoComplete?: string;
  inputElementType?: "input" | "textarea";
  placeholder?: string;
}

/** Names such as "email" repeat on the screen around a preview, so a field's id is more than its name. */
export const useFieldId = (name: string) => `${useId()}${name.replace(/\s/g, "_")}`;

export function useFormTextField(options: TextFieldOptions) {
  const { name, label, required, type = "text", inputElementType = "input" } = options;
  const field = useFormField(name, "");
  // Whitespace in a name becomes underscores, because attributes that take a list of ids split it
  // at spaces: "first name" ends the id as "first_name".
  const id = useFieldId(name);
  const errorId = `${id}-error`;
  return {
    field,
    labelProps: { htmlFor: id, label, required },
    errorMessageProps: { id: errorId, children: field.error },
    inputProps: {
      id,
      name,
      ref: field.ref,
      type: inputElementType === "input" ? type : undefined,
      autoComplete: options.autoComplete,
      placeholder: options.placeholder,
      value: field.value,
      // The form keeps the plain text, not the event.
      onChange: (event: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => field.onChange(event.target.value),
      onBlur: field.onBlur,
      "aria-label": options.ariaLabel,
      "aria-labelledby": options.ariaLabelledBy,
      "aria-required": required,
      "aria-invalid": field.error !== undefined,
      "aria-errormessage": errorId,
    },
  };
}
