/*
 * Turns time spans and picked dates into ranges, and checks ranges of unknown content.
 * `timeSpanToRange` yields `Date` objects for the picker, while `toZonedRange` yields text with an
 * offset.
 */
import { endOfDay, isValid, startOfDay, startOfMinute, subDays } from "date-fns";
import { dateToZoned } from "@/foundation/format/date.convert";
import { ClauseOperator } from "../filter/clause-operator";
import type { DateRange } from "../range-date-picker/range-date-picker.types";

export interface TimeSpan {
  value: number;
  unit: "minutes" | "hours";
}

/** Both ends as ISO strings with the local time zone's offset. */
export interface ZonedRange {
  from?: string;
  to?: string;
}

interface RangeClause {
  operator: string;
  range?: { from?: unknown; to?: unknown };
}

const UNIT_MILLISECONDS = { minutes: 60_000, hours: 3_600_000 };

/** @public */
export const defaultTimeSpan: TimeSpan = { value: 8, unit: "hours" };

export function timeSpanToRange(value: number, unit: TimeSpan["unit"], now: Date = new Date()): Required<DateRange> {
  const to = startOfMinute(now);
  // Subtracts elapsed time, not clock time, so a span across a clock change begins at a shifted
  // hour.
  return { from: new Date(to.getTime() - value * UNIT_MILLISECONDS[unit]), to };
}

/**
 * Gives null for whatever isn't a readable date. The type check comes first because `new
 * Date(null)` would be a valid date in 1970.
 */
const readDate = (end: unknown): Date | null => {
  const date = typeof end === "string" || typeof end === "number" || end instanceof Date ? new Date(end) : null;
  return date && isValid(date) ? date : null;
};

/** @public */
export function isValidRangeClause({ operator, range }: RangeClause): boolean {
  const from = readDate(range?.from);
  const to = readDate(range?.to);
  // The comparison is strict, so a range of no length is invalid.
  return operator === ClauseOperator.Range && from !== null && to !== null && from < to;
}

/**
 * Gives six decimals and ends with the offset, without the bracketed zone or calendar name.
 */
const toZonedText = (date: Date) =>
  dateToZoned(date).toString({ smallestUnit: "microsecond", timeZoneName: "never", calendarName: "never" });

/** Takes whole days, unless the hours count. */
export function toZonedRange({ from, to }: DateRange, keepTime = false): ZonedRange {
  return {
    from: from && toZonedText(keepTime ? from : startOfDay(from)),
    to: to && toZonedText(keepTime ? to : endOfDay(to)),
  };
}

/** The last 30 days and today. @public */
export function defaultDateRange(): ZonedRange {
  // Both ends come from one moment. On June 17 the range runs from May 18, 00:00 to the end of
  // June 17.
  const today = new Date();
  return toZonedRange({ from: subDays(today, 30), to: today });
}
