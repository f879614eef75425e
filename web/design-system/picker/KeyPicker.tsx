import { useMemo } from "react";
import { Picker, type PickerProps } from "./Picker";
import type { PickerOption } from "./picker.types";

export interface KeyPickerFieldProps
  extends Omit<PickerProps, "mode" | "options" | "selected" | "onSelect" | "error" | "errorMessage"> {
  /** The message; its presence marks the field as invalid. */
  error?: string;
}

interface KeyPickerProps extends KeyPickerFieldProps {
  options: PickerOption[];
  selectedKey: string | null | undefined;
  onChange: (key: string) => void;
}

/** A single choice that can't be cleared, read and written as the option's key. */
export function KeyPicker({
  options,
  selectedKey,
  onChange,
  error,
  addMarginBottom = false,
  ...props
}: KeyPickerProps) {
  const selected = useMemo(() => options.filter(({ key }) => key === selectedKey), [options, selectedKey]);
  return (
    <Picker
      {...props}
      hideClearButton
      addMarginBottom={addMarginBottom}
      options={options}
      selected={selected}
      error={Boolean(error)}
      errorMessage={error}
      onSelect={(chosen) => chosen?.[0] && onChange(chosen[0].key)}
    />
  );
}
