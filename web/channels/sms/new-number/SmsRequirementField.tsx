/*
 * Binds one requirement to the form and chooses its control: a picker for options, an input for an
 * input type, a numeric input for a bare integer, and a warning for the rest. Name, label and
 * validation come from `requirement-rules`, so the value is stored under the name that the
 * submission later reads.
 */
import { type Control, useController } from "react-hook-form";
import { Alert } from "@/design-system/alert/Alert";
import { Input } from "@/design-system/input/Input";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { Picker } from "@/design-system/picker/Picker";
import type { SmsNumberRequirement } from "@/services/sms/sms.types";
import {
  buildRequirementRules,
  getRequirementLabel,
  getRequirementName,
  type RequirementValues,
} from "./requirement-rules";

interface SmsRequirementFieldProps {
  control: Control<RequirementValues>;
  requirement: SmsNumberRequirement;
  disabled?: boolean;
}

export function SmsRequirementField({ control, requirement, disabled = false }: SmsRequirementFieldProps) {
  const { type, options, input_type, description, required, min, max } = requirement;
  // An empty list of options counts as no options. An integer needs neither options nor an input
  // type, since the numeric input serves as its fallback.
  const isSupported = Boolean(options?.length || input_type) || type === "INTEGER";
  const { field, fieldState } = useController({
    control,
    name: getRequirementName(requirement),
    // Nobody can fill in a field that isn't there; the service says whether it can do without.
    rules: isSupported ? buildRequirementRules(requirement) : undefined,
  });
  // The form has no default values, so an untouched field is undefined. The empty string keeps the
  // input controlled from the first render.
  const { value = "", ref, onBlur, onChange } = field;
  const labelText = getRequirementLabel(requirement);
  // Flags a number while it is being typed, before the form has validated the field. With min 1
  // and max 10, "12" gives "Enter a value from 1 up to 10". Empty text is left out because
  // `Number("")` is 0, which would fail a min of 1. A half-typed "-" becomes NaN, which fails
  // neither comparison.
  const isOutOfRange =
    type === "INTEGER" && value !== "" && (Number(value) < (min ?? -Infinity) || Number(value) > (max ?? Infinity));
  const range = [min !== undefined && `from ${min}`, max !== undefined && `up to ${max}`].filter(Boolean).join(" ");
  const errorMessage = fieldState.error?.message ?? (isOutOfRange ? `Enter a value ${range}` : undefined);
  const frame = {
    labelText,
    description,
    required,
    disabled,
    errorMessage,
    error: Boolean(errorMessage),
    addMarginBottom: false,
  };

  // Options come first, so a requirement that has both options and an input type gets the picker.
  if (options?.length) {
    return (
      <Picker
        {...frame}
        searchMode="never"
        listFullWidth
        options={options}
        selected={options.filter(({ key }) => key === value)}
        onSelect={(chosen) => onChange(chosen?.[0]?.key ?? "")}
        onClose={onBlur}
      />
    );
  }
  if (input_type) return <Input {...frame} {...{ ref, value, onBlur, onChange }} type={input_type} />;
  if (isSupported) return <NumericInput {...frame} {...{ ref, value, onBlur, onChange, min, max }} noControls />;
  return (
    <Alert kind="warning" variant="inline">
      Unsupported requirement field: {labelText}
    </Alert>
  );
}
