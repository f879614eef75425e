/*
 * Shows `DatePicker` choosing a single day and a range, each with its selection held by the
 * example. The dates are fixed so that the view is the same on every day.
 */
import { useState } from "react";
import type { DateRange } from "react-day-picker";
import { DatePicker } from "./DatePicker";

const MARCH = new Date(2026, 2, 1);

export function SingleDay() {
  const [day, setDay] = useState<Date | undefined>(new Date(2026, 2, 18));
  return (
    <DatePicker
      mode="single"
      month={MARCH}
      today={new Date(2026, 2, 11)}
      selected={day}
      disabled={{ before: new Date(2026, 2, 6) }}
      onSelect={setDay}
    />
  );
}

export function RangeOverTwoMonths() {
  // The range goes from March 28 to April 2, so it spans both months on view.
  const [range, setRange] = useState<DateRange | undefined>({ from: new Date(2026, 2, 28), to: new Date(2026, 3, 2) });
  return (
    <DatePicker
      mode="range"
      numberOfMonths={2}
      month={MARCH}
      startMonth={new Date(2025, 9, 1)}
      endMonth={new Date(2026, 5, 1)}
      selected={range}
      onSelect={setRange}
    />
  );
}
