import { currentTimeZone, toIsoString } from "@/foundation/format/date.convert";
import type { ChatArchiveFilters } from "@/foundation/paths/chat-archive-link";
import type { ReportDistribution, ReportResult } from "@/services/reports/reports.types";

type ReportRequest = ReportResult<unknown>["request"];

const MONTHS = ["Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"];

export const isHourly = (distribution: ReportDistribution) => distribution === "day-hours" || distribution === "hour";

/** "14:00:00" reads "2 PM". */
export function formatHourLabel(time: string): string {
  const hour = Number(time.slice(0, 2));
  return `${hour % 12 || 12} ${hour < 12 ? "AM" : "PM"}`;
}

/**
 * The date label of a record key: "5 Mar", "5 Mar, 2 PM", "Mar 2026" or "2026". It slices the key, because `Intl`
 * takes too long for a year of hourly records.
 */
export function formatRecordDate(at: string, distribution: ReportDistribution, { withYear = false } = {}): string {
  const year = at.slice(0, 4);
  if (distribution === "year") return year;
  const month = MONTHS[Number(at.slice(5, 7)) - 1];
  if (distribution === "month") return `${month} ${year}`;
  const day = `${Number(at.slice(8, 10))} ${month}${withYear ? ` ${year}` : ""}`;
  return isHourly(distribution) ? `${day}, ${formatHourLabel(at.slice(11))}` : day;
}

/** The keys of a result's records in chronological order. */
export const getRecordKeys = (result: Pick<ReportResult<unknown>, "records"> | undefined): string[] =>
  Object.keys(result?.records ?? {}).sort();

const BUCKET_LENGTHS = {
  hour: { hours: 1 },
  "day-hours": { hours: 1 },
  day: { days: 1 },
  month: { months: 1 },
  year: { years: 1 },
} satisfies Record<ReportDistribution, Temporal.DurationLike>;

/** The first and the last instant of a record's bucket, cut to the range of the request. */
export function getBucketBounds({ distribution, timezone, filters }: ReportRequest, at: string) {
  const start = Temporal.PlainDateTime.from(at.length < 10 ? `${at}-01-01`.slice(0, 10) : at.slice(0, 19));
  // Wall-clock arithmetic: a bucket lasts until the next one begins, however the clocks change in between.
  const first = start.toZonedDateTime(timezone).epochMilliseconds;
  const last = start.add(BUCKET_LENGTHS[distribution]).toZonedDateTime(timezone).epochMilliseconds - 1;
  return {
    from: toIsoString(Math.max(first, Date.parse(filters.from)), timezone),
    to: toIsoString(Math.min(last, Date.parse(filters.to)), timezone),
  };
}

/** The archive filters that list the chats behind a result, or behind its record `at`. */
export function getArchiveFilters(request: ReportRequest, at?: string): ChatArchiveFilters {
  const { from: rangeFrom, to: rangeTo, ...conditions } = request.filters;
  // The archive knows chats with any tag only as those that aren't without one.
  if (conditions.tags && "exists" in conditions.tags && conditions.tags.exists)
    conditions.tags = { exclude_values: ["Not tagged"], require_every_value: false };
  const { from, to } = at === undefined ? { from: rangeFrom, to: rangeTo } : getBucketBounds(request, at);
  // The archive reads plain dates as days of the device's time zone.
  const isWholeLocalDays = request.timezone === currentTimeZone() && !(at && isHourly(request.distribution));
  return isWholeLocalDays ? { ...conditions, from, to } : { ...conditions, dateTimeFrom: from, dateTimeTo: to };
}
