import { toIsoString } from "@/foundation/format/date.convert";
import type { DateRange } from "@/foundation/format/date-range";
import { endOfDayClamped, startOfDayClamped } from "@/foundation/format/day-bounds-clamped";
import type { DashboardPeriod, ReportDistribution } from "@/services/reports/reports.types";
import type { QueryFiltersState } from "./report-filters-state";

/** From this many months or years on, they become the buckets. */
const MIN_BUCKETS = 3;

export function getReportDistribution(
  distribution: QueryFiltersState["distribution"],
  from: Temporal.PlainDate,
  to: Temporal.PlainDate,
): ReportDistribution {
  if (distribution === "hourly") return "day-hours";
  if (from.until(to, { largestUnit: "years" }).years >= MIN_BUCKETS) return "year";
  return from.until(to, { largestUnit: "months" }).months >= MIN_BUCKETS ? "month" : "day";
}

/** The `from` and `to` of a query. Days after today become today. */
export const toRangeFilters = ({ from, to }: DateRange, timezone: string) => ({
  from: startOfDayClamped(from, timezone),
  to: endOfDayClamped(to, timezone),
});

/** The range of the same length that ends on the day before this one. */
export function getPreviousRange({ from, to }: DateRange): DateRange {
  return { from: from.subtract({ days: from.until(to).days + 1 }), to: from.subtract({ days: 1 }) };
}

/** The `data_ranges` of a dashboard request. Unlike other ranges, they may reach into the future. */
export function buildPeriodRequests(current: DateRange, previous: DateRange, timezone: string): DashboardPeriod[] {
  const toBounds = ({ from, to }: DateRange) => ({
    from: toIsoString(from, timezone),
    to: toIsoString(to.add({ days: 1 }).toZonedDateTime(timezone).subtract({ milliseconds: 1 })),
  });
  return [
    { ...toBounds(current), key: "current_period", include_records: true },
    { ...toBounds(previous), key: "previous_period" },
  ];
}
