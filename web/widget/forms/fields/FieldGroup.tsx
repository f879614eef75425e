/*
 * Wraps the inputs of a radio or checkbox field in one labelled group with a shared error line. It
 * reports a blur to the form state only when the focus leaves the whole group.
 */
import type { FocusEvent, ReactNode } from "react";
import { Field, FieldError, FieldLabel, type FieldProps } from "./field-parts";

interface FieldGroupProps extends Omit<FieldProps, "name"> {
  id: string;
  kind: "radio" | "checkbox";
  field: { error: string | undefined; onBlur: () => void };
  children: ReactNode;
}

/**
 * Shared with the options, whose aria-describedby must point to the same error element.
 */
export const groupErrorId = (id: string) => `${id}-error`;

/** Label and error around several inputs of one field. The field counts as left when the focus leaves them all. */
export function FieldGroup({ id, kind, label, required, field, children }: FieldGroupProps) {
  function handleBlur({ currentTarget, relatedTarget }: FocusEvent) {
    // Moving between two options stays inside. When nothing receives the focus relatedTarget is
    // null, which is not contained, so the field counts as left.
    if (!currentTarget.contains(relatedTarget)) field.onBlur();
  }

  // The plain group role does not support aria-required, so only the radiogroup gets it.
  const roleProps =
    kind === "radio"
      ? { role: "radiogroup", "aria-required": required, "aria-invalid": field.error !== undefined }
      : { role: "group" };
  return (
    <Field
      {...roleProps}
      aria-labelledby={label ? `${id}-label` : undefined}
      aria-describedby={groupErrorId(id)}
      onBlur={handleBlur}
    >
      <FieldLabel id={`${id}-label`} label={label} required={required} />
      {children}
      <FieldError id={groupErrorId(id)}>{field.error}</FieldError>
    </Field>
  );
}
