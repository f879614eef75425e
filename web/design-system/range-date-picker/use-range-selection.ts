/*
 * Holds the range being chosen, and reports it only when complete. The first click stores a day,
 * hovering updates the preview, and the second click or a preset goes through `apply`, which
 * resets the interim state before calling the parent.
 */
import { isAfter, isBefore, isSameDay } from "date-fns";
import { useState } from "react";
import { isSameRange } from "./is-same-range";
import type { DateRange, RangeSelectHandler } from "./range-date-picker.types";

interface RangeSelectionOptions {
  dateRange: DateRange | undefined;
  lastDay: Date | undefined;
  onRangeSelect: RangeSelectHandler;
}

const inOrder = (a: Date, b: Date): DateRange => (isBefore(b, a) ? { from: b, to: a } : { from: a, to: b });

/** Two clicks make a range. Between them the range follows the pointer. */
export function useRangeSelection({ dateRange, lastDay, onRangeSelect }: RangeSelectionOptions) {
  const [range, setRange] = useState<DateRange | undefined>(dateRange);
  const [preview, setPreview] = useState<DateRange>();
  const [firstDay, setFirstDay] = useState<Date>();

  // Remembers the last range from the parent to notice a new one during render. Comparing by day
  // means fresh `Date` objects for the same days don't discard a half-made choice.
  const [givenRange, setGivenRange] = useState(dateRange);
  if (!isSameRange(dateRange, givenRange)) {
    setGivenRange(dateRange);
    setRange(dateRange);
    setFirstDay(undefined);
    setPreview(undefined);
  }

  // The last day counts in full: with a limit at noon, a time that evening still passes.
  const canSelect = (day: Date) => !lastDay || !isAfter(day, lastDay) || isSameDay(day, lastDay);

  function clear(nextRange: DateRange | undefined) {
    setRange(nextRange);
    setPreview(undefined);
    setFirstDay(undefined);
  }
  function apply(nextRange: DateRange, presetId?: string) {
    clear(nextRange);
    onRangeSelect(nextRange, presetId);
  }
  function selectDay(day: Date, presetId?: string) {
    if (!canSelect(day)) return;
    // The second click may be the earlier day: March 12 and then March 10 gives March 10 to 12.
    if (firstDay) return apply(inOrder(firstDay, day), presetId);
    setFirstDay(day);
    setRange({ from: day });
    setPreview({ from: day, to: day });
  }
  function hoverDay(day: Date) {
    if (firstDay && canSelect(day)) setPreview(inOrder(firstDay, day));
  }
  return { range, preview, firstDay, selectDay, hoverDay, setPreview, apply, clear };
}
