/*
 * Edits a phone number in two inputs, calling code and national number, while the form state holds
 * one composed string. The stored string is split once at the start; from then on the local parts
 * lead, and each change composes them again for the form. The error stays hidden from the first
 * keystroke until a blur or a submit.
 */
import styled from "@emotion/styled";
import { useEffect, useRef, useState } from "react";
import type { Localize } from "../../store/texts";
import { Field, FieldError, FieldLabel, type FieldProps, Input } from "./field-parts";
import {
  composePhoneNumber,
  defaultCallingCode,
  normalizeCallingCode,
  type PhoneParts,
  parsePhoneNumber,
  removeCallingCode,
} from "./phone-number";
import { useFormTextField } from "./use-form-text-field";

/** Phone numbers read from left to right in every language. */
const Parts = styled.div({ display: "flex", gap: 6, direction: "ltr" });

export const CallingCodeInput = styled(Input)({ flex: "none", width: 60, padding: 0, textAlign: "center" });

/**
 * A number that cannot be parsed gets the default calling code, or a bare "+" if there is none,
 * and the rest goes into the national part.
 */
function startingParts(number: string): PhoneParts {
  const callingCode = defaultCallingCode() ?? "+";
  return parsePhoneNumber(number) ?? { callingCode, nationalNumber: removeCallingCode(callingCode, number) };
}

export function PhoneField({ localize, ...props }: FieldProps & { localize: Localize }) {
  const { field, inputProps, labelProps, errorMessageProps } = useFormTextField({
    ...props,
    type: "tel",
    autoComplete: "tel-national",
  });
  // Keeping the parts apart preserves what was typed in each input; they are not read back from
  // the composed string.
  const [parts, setParts] = useState(() => startingParts(field.value));
  // A number is invalid until its last digit, so its error waits until the customer is done.
  const [isEditing, setIsEditing] = useState(false);
  const codeInput = useRef<HTMLInputElement>(null);

  useEffect(() => {
    // Enter submits the form without a blur, so the native submit event has to end the editing as
    // well. Otherwise the error would stay hidden.
    const form = codeInput.current?.form;
    const endEditing = () => setIsEditing(false);
    form?.addEventListener("submit", endEditing);
    return () => form?.removeEventListener("submit", endEditing);
  }, []);

  function change(changed: Partial<PhoneParts>) {
    // Computed here because the parts in state change only with the next render, and the form
    // needs the new number now.
    const next = { ...parts, ...changed };
    setParts(next);
    setIsEditing(true);
    field.onChange(composePhoneNumber(next.callingCode, next.nationalNumber));
  }

  // Hides only the display; the form state still has the error.
  const error = isEditing ? undefined : field.error;
  return (
    <Field>
      <FieldLabel {...labelProps} />
      <Parts onBlur={() => setIsEditing(false)}>
        <CallingCodeInput
          ref={codeInput}
          type="tel"
          autoComplete="tel-country-code"
          aria-label={localize("forms_country_code")}
          value={parts.callingCode}
          onChange={({ target }) => change({ callingCode: normalizeCallingCode(target.value) })}
        />
        <Input
          {...inputProps}
          aria-invalid={error !== undefined}
          value={parts.nationalNumber}
          onChange={({ target }) => change({ nationalNumber: target.value })}
        />
      </Parts>
      <FieldError {...errorMessageProps}>{error}</FieldError>
    </Field>
  );
}
