/*
 * Renders a number field and a unit picker for a span such as 45 minutes, and reports valid spans
 * to `onSpanChange`. Typing is reported after a pause, while leaving the field or choosing a unit
 * flushes the pending report. The amount is kept as text, so an empty or invalid entry can stay in
 * the field without being reported.
 */
import { useState } from "react";
import { Flex } from "@/design-system/flex/Flex";
import { selectWhole } from "@/design-system/focus/select-whole";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { type CreatedInLastSpan, DEFAULT_SPAN, getUnitName } from "../filters/archive-date-range";
import styles from "./ArchiveFilterChips.module.css";

const APPLY_DELAY = 400;
const UNITS = ["minutes", "hours"] as const;

/**
 * The pattern rejects an empty text, `1.5`, `-2` and `1e3`; `0` matches it but fails the lower
 * bound, and `007` passes as 7.
 */
const isValidAmount = (text: string) => /^\d+$/.test(text) && Number.isSafeInteger(Number(text)) && Number(text) >= 1;

interface CreatedInLastControlProps {
  /** Without it, the default span is applied at once. */
  initialSpan?: CreatedInLastSpan;
  onSpanChange: (span: CreatedInLastSpan) => void;
}

/** Any number of minutes or hours before now. */
export function CreatedInLastControl({ initialSpan, onSpanChange }: CreatedInLastControlProps) {
  const [amount, setAmount] = useState(String((initialSpan ?? DEFAULT_SPAN).value));
  const [unit, setUnit] = useState((initialSpan ?? DEFAULT_SPAN).unit);
  const apply = useDebouncedCallback(onSpanChange, APPLY_DELAY);
  useMountEffect(() => {
    if (!initialSpan) onSpanChange(DEFAULT_SPAN);
  });

  function edit(nextAmount: string, nextUnit: typeof unit): void {
    setAmount(nextAmount);
    setUnit(nextUnit);
    // Takes the arguments, since `amount` and `unit` keep their old values until the next render.
    // An invalid amount cancels the pending call, or the last valid one would still be reported
    // against a field that shows something else.
    if (isValidAmount(nextAmount)) apply({ value: Number(nextAmount), unit: nextUnit });
    else apply.cancel();
  }

  const isValid = isValidAmount(amount);
  return (
    <Flex gap="var(--spacing-2)" className={styles.span}>
      <NumericInput
        aria-label="Amount"
        inputSize="sm"
        min={1}
        value={amount}
        error={!isValid}
        errorVariant="tooltip"
        errorMessage={isValid ? undefined : "Enter a value of at least 1"}
        onChange={(text) => edit(text, unit)}
        onBlur={() => apply.flush()}
        {...selectWhole}
      />
      <SimplePicker
        size="sm"
        selected={unit}
        options={UNITS.map((key) => ({ key, element: getUnitName({ value: Number(amount), unit: key }) }))}
        onSelect={(key) => {
          edit(amount, key === "hours" ? key : "minutes");
          // Must follow `edit`, which schedules the call that is flushed here.
          apply.flush();
        }}
      />
    </Flex>
  );
}
