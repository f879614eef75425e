import type { FieldPath, FieldPathValue, FieldValues, UseFormSetValue } from "react-hook-form";

/** Writes the changes of controls that aren't bound to the form. */
export function setFormValues<Values extends FieldValues>(
  { setValue }: { setValue: UseFormSetValue<Values> },
  changes: NoInfer<Partial<Values>>,
  shouldValidate = true,
): void {
  for (const [name, value] of Object.entries(changes)) {
    setValue(name as FieldPath<Values>, value as FieldPathValue<Values, FieldPath<Values>>, {
      shouldDirty: true,
      shouldValidate,
    });
  }
}
