import { getDefaultRangePresets } from "@/design-system/range-date-picker/default-range-presets";
import type { DateRange, FixedPreset } from "@/design-system/range-date-picker/range-date-picker.types";
import { dateToPlainDate, dateToZoned, plainDateToDate, toZoned } from "@/foundation/format/date.convert";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { getUnitName, parseSpan, type RelativeSpan, SPAN_UNITS } from "./relative-span";
import { type DateCondition, type DateFilterId, TicketFilterId } from "./ticket-filter-keys";

export const dateFilterTexts: Record<DateFilterId, { prefix: string; placeholder: string }> = {
  [TicketFilterId.CreationDate]: { prefix: "Created", placeholder: "Select creation date" },
  [TicketFilterId.LastActivity]: { prefix: "Last activity", placeholder: "Select last activity date" },
  [TicketFilterId.LastMessage]: { prefix: "Last message", placeholder: "Select last message date" },
};

/** Today, Yesterday, Last 7 days and Last month. */
export const getDayPresets = (today: Date): FixedPreset[] =>
  getDefaultRangePresets(today).flatMap((preset) =>
    preset.kind === "fixed" && preset.id !== "last_30_days" ? [preset] : [],
  );

export const getSpanRange = ({ amount, unit }: RelativeSpan, now: Date): Required<DateRange> => ({
  from: new Date(dateToZoned(now).subtract({ [`${SPAN_UNITS[unit]}s`]: amount }).epochMilliseconds),
  to: now,
});

/** Whole days of the device's time zone. */
export const toDateCondition = ({ from, to }: Required<DateRange>): DateCondition => ({
  from: plainDateToDate(dateToPlainDate(from)).toISOString(),
  to: plainDateToDate(dateToPlainDate(to), Temporal.PlainTime.from("23:59:59.999")).toISOString(),
});

const toDate = (text: string) => new Date(toZoned(text).epochMilliseconds);

/** The range of a condition with two absolute ends. */
export const getAbsoluteRange = ({ from, to }: DateCondition): Required<DateRange> | undefined =>
  from && to && !parseSpan(from) && !parseSpan(to) ? { from: toDate(from), to: toDate(to) } : undefined;

const isSameDay = (one: Date, other: Date) => dateToPlainDate(one).equals(dateToPlainDate(other));

export const findDayPreset = ({ from, to }: Required<DateRange>, today: Date): FixedPreset | undefined =>
  getDayPresets(today).find(
    ({ value }) => value.from && value.to && isSameDay(value.from, from) && isSameDay(value.to, to),
  );

const formatDay = (date: Date) => formatDate(date.toISOString(), DateFormat.DateOnlyMedium);

/** The chip's `label`, and its `value` without the prefix of a preset. A range with a missing end has neither. */
export function describeDateCondition(id: DateFilterId, condition: DateCondition, today = new Date()) {
  const { prefix } = dateFilterTexts[id];
  const span = parseSpan(condition.from);
  if (span) {
    const label = `${prefix} in last ${span.amount} ${getUnitName(span)}`;
    return { label, value: label };
  }
  const range = getAbsoluteRange(condition);
  if (!range) return undefined;
  const preset = findDayPreset(range, today);
  if (preset) return { label: `${prefix}: ${preset.label}`, value: preset.label };
  const { from, to } = range;
  const label = isSameDay(from, to) ? formatDay(from) : `${formatDay(from)} – ${formatDay(to)}`;
  return { label, value: label };
}
