/*
 * Defines the filters of the usage report and turns them into request parameters. Dates stay plain
 * calendar days until a time zone is passed in, and only then become exact times. A range of one
 * day is asked for and listed by the hour, a longer one by the day.
 */
import type { DateRange } from "@/foundation/format/date-range";
import {
  UsageGroup,
  type UsageReportParams,
  type UsageStatus,
  type UsageSummaryParams,
} from "@/services/platform-dashboard/platform-dashboard.types";

export interface UsageFilters {
  range: DateRange;
  group: UsageGroup;
  service: string[];
  source: string[];
  responseStatus?: UsageStatus;
}

/** Older figures aren't kept. */
export const MAX_DAYS = 90;
const DEFAULT_DAYS = 30;

/**
 * The default 30 days include today, so the range starts 29 days back.
 */
export const createUsageFilters = (today: Temporal.PlainDate): UsageFilters => ({
  range: { from: today.subtract({ days: DEFAULT_DAYS - 1 }), to: today },
  group: UsageGroup.SERVICE,
  service: [],
  source: [],
});

/** A single day is shown by its hours. */
const getDistribution = ({ from, to }: DateRange): "day" | "hour" => (from.equals(to) ? "hour" : "day");

/** Every day or hour of the range, as the report names them. */
export function listPeriods({ from, to }: DateRange): string[] {
  if (from.equals(to)) {
    return Array.from({ length: 24 }, (_, hour) => `${from}T${String(hour).padStart(2, "0")}:00`);
  }
  // Both ends count: from 2026-03-28 to 2026-03-29 is one day apart, which gives two entries.
  return Array.from({ length: from.until(to).days + 1 }, (_, at) => from.add({ days: at }).toString());
}

const toTime = (time: Temporal.ZonedDateTime) => time.toString({ timeZoneName: "never", fractionalSecondDigits: 3 });

export function toSummaryParams({ range, service, source }: UsageFilters, timezone: string): UsageSummaryParams {
  // The last millisecond of the final day, found from the start of the next day. Adding 24 hours
  // to the day's own start would miss when the clocks change.
  const end = range.to.add({ days: 1 }).toZonedDateTime(timezone).subtract({ milliseconds: 1 });
  return { from: toTime(range.from.toZonedDateTime(timezone)), to: toTime(end), service, source };
}

export const toReportParams = (
  filters: UsageFilters,
  timezone: string,
  groups: UsageGroup[] = [filters.group],
): UsageReportParams => ({
  ...toSummaryParams(filters, timezone),
  time_distribution: getDistribution(filters.range),
  group_by: groups,
  response_status: filters.responseStatus,
});
