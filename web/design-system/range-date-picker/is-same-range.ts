/*
 * Compares ranges by calendar day, ignoring the time; a missing range equals one without ends.
 */
import { isSameDay } from "date-fns";
import type { DateRange } from "./range-date-picker.types";

const isSameEnd = (a: Date | undefined, b: Date | undefined) => (a && b ? isSameDay(a, b) : a === b);

export function isSameRange(a: DateRange | undefined, b: DateRange | undefined): boolean {
  return isSameEnd(a?.from, b?.from) && isSameEnd(a?.to, b?.to);
}
