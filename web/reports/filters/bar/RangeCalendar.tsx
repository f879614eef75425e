/*
 * Describes report ranges in words and lets the user pick one in a calendar. The same preset
 * table, resolved against the given `today`, feeds both the labels and the calendar's list, so a
 * range is recognised as a preset by its days and not by a stored id. Callers deal in plain dates,
 * which are converted to and from the `Date` objects of the panel here.
 */
import { CUSTOM_PERIOD } from "@/design-system/range-date-picker/default-range-presets";
import { RangeDatePickerPanel } from "@/design-system/range-date-picker/RangeDatePickerPanel";
import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DateRange } from "@/foundation/format/date-range";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { formatDateRangeLabel, formatReportDate, ReportDateFormat } from "../../report-dates";
import { isSameRange } from "../date-ranges";
import type { ReportDateConfig } from "../report-filters.types";

type Day = Temporal.PlainDate;

/**
 * Presets are relative to `today`, so their ranges are worked out on each call and not kept.
 */
const getPresets = (today: Day) =>
  Object.entries(DATE_PERIODS).map(([id, { label, getRange }]) => ({ id, label, range: getRange(today) }));

/**
 * When two presets cover the same days, the first in `DATE_PERIODS` wins.
 */
const findPreset = (range: DateRange, today: Day) => getPresets(today).find((one) => isSameRange(one.range, range));

/** Names the year unless it is this one. */
export function formatRange({ from, to }: DateRange, today: Day): string {
  // Only the start is compared. With today in 2026, a range from 20 December 2025 to 5 January
  // 2026 names the year, as it starts in 2025.
  const alwaysDisplayYear = from.year !== today.year;
  if (!from.equals(to)) return formatDateRangeLabel(from, to, { alwaysDisplayYear });
  return formatReportDate(from, alwaysDisplayYear ? ReportDateFormat.DayMonthYear : ReportDateFormat.DayMonth);
}

/** The name of the range's preset, or else its dates. */
export const describeRange = (range: DateRange, today: Day): string =>
  findPreset(range, today)?.label ?? formatRange(range, today);

export const toDates = ({ from, to }: DateRange) => ({ from: plainDateToDate(from), to: plainDateToDate(to) });

interface RangeCalendarProps {
  range: DateRange;
  today: Day;
  configuration?: ReportDateConfig;
  /** By default the preset that matches the range. */
  initialSelectedOptionId?: string;
  onSelect: (range: DateRange) => void;
}

/** The presets and day grid of the reports, in plain dates. */
export function RangeCalendar({
  range,
  today,
  configuration = {},
  initialSelectedOptionId,
  onSelect,
}: RangeCalendarProps) {
  const isWide = useMediaQuery("(width > 820px)");
  // The first day is an ISO string and has to be converted for the panel. The other limits are
  // passed on as they are.
  const { minimumSelectableDate: firstDay, ...limits } = configuration;
  const presets = getPresets(today).map(({ range: days, ...named }) => ({
    ...named,
    kind: "fixed" as const,
    value: toDates(days),
  }));
  // A selection with just one end isn't reported, so `onSelect` gets complete ranges only.
  return (
    <RangeDatePickerPanel
      {...limits}
      showPresets
      presets={[...presets, CUSTOM_PERIOD]}
      initialSelectedOptionId={initialSelectedOptionId ?? (findPreset(range, today) ?? CUSTOM_PERIOD).id}
      numberOfMonths={isWide ? 2 : 1}
      minimumSelectableDate={firstDay ? plainDateToDate(Temporal.PlainDate.from(firstDay)) : undefined}
      today={plainDateToDate(today)}
      toMonth={plainDateToDate(today)}
      dateRange={toDates(range)}
      onRangeSelect={({ from, to }) => from && to && onSelect({ from: dateToPlainDate(from), to: dateToPlainDate(to) })}
    />
  );
}
