/*
 * Shows a numeric field that keeps two things apart: the raw text being typed and the number
 * handed to the owner. Each change passes a parsed number on at once, while the text stays as
 * typed until blur. The range only decides the error and the empty case; it doesn't clamp.
 */
import { useState } from "react";
import { selectWhole } from "@/design-system/focus/select-whole";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { validateRange } from "@/foundation/validation/campaign-rules";
import styles from "./rules.module.css";

interface NumberFieldProps {
  id?: string;
  label: string;
  range: { min: number; max: number };
  value: number;
  onChange: (value: number) => void;
}

/** A whole number within a range. An empty field counts as the minimum. */
export function NumberField({ id, label, range: { min, max }, value, onChange }: NumberFieldProps) {
  // Undefined means nobody is typing, so the field shows `value`. Without it, clearing the field
  // would at once put the minimum back under the cursor.
  const [typed, setTyped] = useState<string>();
  const error = validateRange(value, min, max);

  function handleChange(text: string) {
    // With a range from 1, "12abc" gives 12, "2.7" gives 2 and "" gives 1. A number outside the
    // range is still passed on, and `validateRange` then marks it.
    const number = Number.parseInt(text, 10);
    setTyped(text);
    onChange(Number.isNaN(number) ? min : number);
  }

  return (
    <div className={styles.number}>
      <NumericInput
        {...{ id, min, max }}
        aria-label={label}
        addMarginBottom={false}
        value={typed ?? String(value)}
        error={Boolean(error)}
        errorMessage={error || undefined}
        errorVariant="tooltip"
        tooltipPlacement="top"
        onChange={handleChange}
        onBlur={() => setTyped(undefined)}
        {...selectWhole}
      />
    </div>
  );
}
