/*
 * Writes ranges of calendar days as short labels, and supplies the two adjoining weeks that a
 * comparison starts with.
 */
import { formatDate } from "./date.format";

export interface DateRange {
  from: Temporal.PlainDate;
  to: Temporal.PlainDate;
}

const formatDay = (date: Temporal.PlainDate) => `${date.day} ${formatDate(date, { month: "short" })}`;

/** Formats a range compactly: 3–9 Mar, 28 Feb–6 Mar, 28 Dec 2025–3 Jan 2026. */
export function formatDateRange({ from, to }: DateRange): string {
  if (from.year !== to.year) return `${formatDay(from)} ${from.year}–${formatDay(to)} ${to.year}`;
  // Comparing months alone is enough here, since ranges across years have already returned.
  return from.month === to.month ? `${from.day}–${formatDay(to)}` : `${formatDay(from)}–${formatDay(to)}`;
}

export function formatRangeComparison(first: DateRange, second: DateRange): string {
  return `${formatDateRange(first)} vs ${formatDateRange(second)}`;
}

/** The last seven days, and the seven before them. */
export function defaultDateRanges(today = Temporal.Now.plainDateISO()): { current: DateRange; previous: DateRange } {
  // Both ends count, so six days back makes seven days. On 9 March that is 3–9 March, and the
  // earlier range ends on 2 March.
  return {
    current: { from: today.subtract({ days: 6 }), to: today },
    previous: { from: today.subtract({ days: 13 }), to: today.subtract({ days: 7 }) },
  };
}
