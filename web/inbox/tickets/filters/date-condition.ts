/*
 * Converts date conditions to ranges and to the text on their chips. The ends of a condition are
 * strings, and its start may be a relative span, the name of a period or an absolute time.
 * describeDateCondition tries these in that order, and each kind has its own wording.
 */
import type { DateRange } from "@/design-system/range-date-picker/range-date-picker.types";
import { dateToPlainDate, dateToZoned, toZoned } from "@/foundation/format/date.convert";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { findNamedPeriod, toDayBounds } from "./named-periods";
import { getUnitName, parseSpan, type RelativeSpan, SPAN_UNITS } from "./relative-span";
import { type DateCondition, type DateFilterId, TicketFilterId } from "./ticket-filter-keys";

export const dateFilterTexts: Record<DateFilterId, { prefix: string; placeholder: string }> = {
  [TicketFilterId.CreationDate]: { prefix: "Created", placeholder: "Select creation date" },
  [TicketFilterId.LastActivity]: { prefix: "Last activity", placeholder: "Select last activity date" },
  [TicketFilterId.LastMessage]: { prefix: "Last message", placeholder: "Select last message date" },
};

/**
 * Subtracts in calendar terms on a zoned date, not as a fixed number of milliseconds. Temporal
 * takes plural unit names, so an "s" is added to the singular in SPAN_UNITS: "day" with 3 becomes
 * { days: 3 }.
 */
export const getSpanRange = ({ amount, unit }: RelativeSpan, now: Date): Required<DateRange> => ({
  from: new Date(dateToZoned(now).subtract({ [`${SPAN_UNITS[unit]}s`]: amount }).epochMilliseconds),
  to: now,
});

/**
 * Drops the time of day from both dates, so the condition covers the first and last day in full.
 */
export const toDateCondition = ({ from, to }: Required<DateRange>): DateCondition =>
  toDayBounds({ from: dateToPlainDate(from), to: dateToPlainDate(to) });

const toDate = (text: string) => new Date(toZoned(text).epochMilliseconds);

/** The range of a condition with two absolute ends. */
export const getAbsoluteRange = ({ from, to }: DateCondition): Required<DateRange> | undefined =>
  from && to && !parseSpan(from) && !parseSpan(to) ? { from: toDate(from), to: toDate(to) } : undefined;

/**
 * Compares calendar days, because the two ends of a single day differ in their time.
 */
const isSameDay = (one: Date, other: Date) => dateToPlainDate(one).equals(dateToPlainDate(other));

const formatDay = (date: Date) => formatDate(date.toISOString(), DateFormat.DateOnlyMedium);

/** The chip's `label`, and its `value` without the prefix of a named period. A range with a missing end has neither. */
export function describeDateCondition(id: DateFilterId, condition: DateCondition) {
  const { prefix } = dateFilterTexts[id];
  // The start alone decides here; with a span or a named period the end isn't looked at.
  const span = parseSpan(condition.from);
  if (span) {
    const label = `${prefix} in last ${span.amount} ${getUnitName(span)}`;
    return { label, value: label };
  }
  const period = findNamedPeriod(condition.from);
  if (period) return { label: `${prefix}: ${period.label}`, value: period.label };
  // Comes after the named periods because getAbsoluteRange rules out spans alone and would try to
  // read a name as a date.
  const range = getAbsoluteRange(condition);
  if (!range) return undefined;
  const { from, to } = range;
  // A range within one day shows a single date instead of the same date twice.
  const label = isSameDay(from, to) ? formatDay(from) : `${formatDay(from)} – ${formatDay(to)}`;
  return { label, value: label };
}
