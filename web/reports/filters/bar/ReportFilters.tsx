/*
 * Puts the time zone, the dates and a report's other filters into one toolbar, and turns changes
 * of the dates into patches. What is shown comes from `value`, while the date and time zone
 * handlers start from `getLatestValue()`, so that a second quick change builds on the first. A new
 * time zone goes to the report preferences together with the ranges adjusted to it.
 */
import type { ReactNode } from "react";
import type { DateRange } from "@/foundation/format/date-range";
import { deriveCompareRange, getCompareRange, getRange, rebaseRanges, toRangePatch } from "../date-ranges";
import type { ReportDateConfig, ReportFiltersState } from "../report-filters.types";
import { useReportTimezone } from "../report-preferences";
import { ReportDateRangePicker } from "./ReportDateRangePicker";
import { ReportFilterToolbar, type ReportFilterToolbarProps } from "./ReportFilterToolbar";
import { ReportTimezone } from "./ReportTimezone";
import type { AnyFilterDefinition } from "./use-filter-chips";

export interface ReportFiltersProps
  extends Pick<ReportFilterToolbarProps, "onChange" | "onClearAll" | "hasActiveCustomFilters"> {
  value: ReportFiltersState;
  /** Returns the filters with the changes that haven't rendered yet. */
  getLatestValue: () => ReportFiltersState;
  /** In menu order. */
  availableFilters?: readonly AnyFilterDefinition[];
  /** Rendered first. */
  staticFilters?: ReactNode;
  /** Rendered after the dates. */
  staticFiltersRight?: ReactNode;
  dateCompareEnabled?: boolean;
  dateFilterConfig?: ReportDateConfig;
  onTimezoneChange?: (timezone: string) => void;
}

/** A report's filters bar. It holds no values: every change but the time zone's is passed on as a patch. */
export function ReportFilters({
  getLatestValue,
  availableFilters = [],
  staticFilters,
  staticFiltersRight,
  dateCompareEnabled = false,
  dateFilterConfig,
  onTimezoneChange,
  ...toolbar
}: ReportFiltersProps) {
  const { value, onChange } = toolbar;
  const [timezone, setTimezone] = useReportTimezone();
  const [range, compareRange] = [getRange(value), getCompareRange(value)];
  // A function and not a value, so that each call reads the clock and a page left open past
  // midnight gets the new day.
  const getToday = () => Temporal.Now.plainDateISO(timezone);

  function changeTimezone(next: string) {
    // Today can differ between the two zones, so both days are passed. At 20:00 UTC on 1 March it
    // is already 01:30 on 2 March in Asia/Kolkata. The ranges go along with the zone in one call,
    // so neither is set without the other.
    setTimezone(next, rebaseRanges(getLatestValue(), getToday(), Temporal.Now.plainDateISO(next)));
    onTimezoneChange?.(next);
  }

  function changeRange(derive: (range: DateRange) => DateRange) {
    const latest = getLatestValue();
    const next = derive(getRange(latest));
    // The new comparison depends on how the old one related to the old range, so both old ranges
    // are read before the change.
    onChange(toRangePatch(next, deriveCompareRange(getRange(latest), getCompareRange(latest), next)));
  }

  function changeComparison(derive: (range: DateRange) => DateRange | undefined) {
    const latest = getRange(getLatestValue());
    // The main range stays as it is, and an undefined result leaves it without a comparison.
    onChange(toRangePatch(latest, derive(latest)));
  }

  // The time zone's offset is that of the range's first day. For Europe/Berlin a range that starts
  // in January gives UTC+1, even when viewed in July.
  return (
    <ReportFilterToolbar {...toolbar} definitions={availableFilters}>
      {staticFilters}
      <ReportTimezone value={timezone} offsetAnchor={range.from} onChange={changeTimezone} />
      <ReportDateRangePicker
        range={range}
        onChange={changeRange}
        compareEnabled={dateCompareEnabled}
        compareRange={compareRange}
        onCompareChange={changeComparison}
        configuration={dateFilterConfig}
        getToday={getToday}
      />
      {staticFiltersRight}
    </ReportFilterToolbar>
  );
}
