import type { ReactNode } from "react";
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
  const getToday = () => Temporal.Now.plainDateISO(timezone);

  function changeTimezone(next: string) {
    setTimezone(next, rebaseRanges(value, getToday(), Temporal.Now.plainDateISO(next)));
    onTimezoneChange?.(next);
  }

  return (
    <ReportFilterToolbar {...toolbar} definitions={availableFilters}>
      {staticFilters}
      <ReportTimezone value={timezone} offsetAnchor={range.from} onChange={changeTimezone} />
      <ReportDateRangePicker
        range={range}
        onChange={(next) => onChange(toRangePatch(next, deriveCompareRange(range, compareRange, next)))}
        compareEnabled={dateCompareEnabled}
        compareRange={compareRange}
        onCompareChange={(next) => onChange(toRangePatch(range, next))}
        configuration={dateFilterConfig}
        getToday={getToday}
      />
      {staticFiltersRight}
    </ReportFilterToolbar>
  );
}
