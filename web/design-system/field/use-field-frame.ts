/*
 * Splits a control's props into those for its frame, those for the control and the ARIA attributes
 * that tie both. One id connects them: the label points to it, and the id of the notes derives
 * from it.
 */
import { useId } from "react";
import { type FieldFrameProps, fieldNotesId } from "./FormFieldWrapper";
import { useFieldContext } from "./field-context";

interface FramedFieldProps extends FieldFrameProps {
  id?: string;
  error?: boolean;
}

/** Separates the frame's props from the control's own, and links the two with ARIA attributes. */
export function useFieldFrame<Props extends FramedFieldProps>({
  id: ownId,
  error = false,
  errorMessage,
  labelText,
  boldLabel,
  labelAdornment,
  labelRightNode,
  description,
  inline,
  addMarginBottom,
  readOnly: isReadOnlyItself = false,
  ...control
}: Props) {
  const newId = useId();
  const id = ownId ?? newId;
  const context = useFieldContext();
  // Either source is enough, so a field can't leave a read-only form by passing `false`.
  const readOnly = isReadOnlyItself || context.readOnly;
  // A message without `error` stays hidden and isn't announced either.
  const shownError = error ? errorMessage : undefined;
  return {
    id,
    readOnly,
    hasError: error,
    control,
    frame: {
      labelFor: id,
      labelText,
      boldLabel,
      labelAdornment,
      labelRightNode,
      description,
      errorMessage: shownError,
      inline,
      addMarginBottom,
      readOnly,
      isEmpty: context.isEmpty,
    },
    aria: {
      "aria-invalid": error || undefined,
      "aria-describedby": shownError || description ? fieldNotesId(id) : undefined,
    },
  };
}
