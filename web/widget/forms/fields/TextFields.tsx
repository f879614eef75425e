/*
 * Draws the single-line, email and multi-line text fields of a form. Each component passes its
 * options to `useFormTextField`, which binds the field to the surrounding form by name and returns
 * ready props for the label, the control and the error, so nothing is stored here. Extras such as
 * `pattern` and `title` bypass that hook and go straight to the element.
 */
import styled from "@emotion/styled";
import type { ComponentProps } from "react";
import { useLocalize } from "../../store/store-context";
import { Field, FieldError, FieldLabel, Input, inputStyles } from "./field-parts";
import { type TextFieldOptions, useFormTextField } from "./use-form-text-field";

/** Browsers accept an address without a dot in its domain, which in a chat form is a typing mistake. */
const EMAIL_INPUT_PATTERN = String.raw`[^\s@]+@[^\s@]+\.[^\s@]+`;

type InputExtras = Pick<ComponentProps<"input">, "pattern" | "title" | "className">;

export function TextField({ pattern, title, className, ...options }: TextFieldOptions & InputExtras) {
  const { inputProps, labelProps, errorMessageProps } = useFormTextField(options);
  return (
    <Field>
      <FieldLabel {...labelProps} />
      <Input {...inputProps} pattern={pattern} title={title} className={className} />
      <FieldError {...errorMessageProps} />
    </Field>
  );
}

/** Makes the browser check an address before its form is submitted. */
export function useEmailInputProps() {
  const title = useLocalize()("enter_email_address");
  return { type: "email", autoComplete: "email", pattern: EMAIL_INPUT_PATTERN, title } as const;
}

/**
 * The email props are spread last, so they win over a `type` or `autoComplete` given by the
 * caller.
 */
export const EmailField = (props: TextFieldOptions) => <TextField {...props} {...useEmailInputProps()} />;

/**
 * These rules follow `inputStyles` and so replace its height, padding and border: 96 pixels
 * instead of 44, or 80 and no border when plain.
 */
const Textarea = styled.textarea<{ isPlain?: boolean }>(inputStyles, ({ isPlain, theme }) => ({
  display: "block",
  height: isPlain ? 80 : 96,
  padding: "9px 12px",
  lineHeight: "20px",
  resize: "none",
  ...(isPlain && { border: 0, background: theme.colors.surfaceVariant }),
}));

interface TextareaFieldProps extends TextFieldOptions {
  isCustomFormField?: boolean;
  autoFocus?: boolean;
}

export function TextareaField({ isCustomFormField, autoFocus, ...options }: TextareaFieldProps) {
  // A custom form field gets the fixed placeholder even if the options bring their own, because it
  // is set after the spread.
  const { inputProps, labelProps, errorMessageProps } = useFormTextField({
    ...options,
    inputElementType: "textarea",
    placeholder: isCustomFormField ? "Type what you need" : options.placeholder,
  });
  return (
    <Field>
      <FieldLabel {...labelProps} />
      <Textarea {...inputProps} isPlain={isCustomFormField} autoFocus={autoFocus} />
      <FieldError {...errorMessageProps} />
    </Field>
  );
}
