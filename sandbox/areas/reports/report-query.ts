import { Temporal } from "temporal-polyfill";
import { z } from "zod";
import { daysAgo } from "../../core/workspace";
import { threadFilters } from "../chats/archive/select-threads";

function succeeds(attempt: () => unknown): boolean {
  try {
    attempt();
    return true;
  } catch {
    return false;
  }
}

const instant = z
  .string()
  .refine((text) => succeeds(() => Temporal.Instant.from(text)), "must be a time with its offset");

export const timezone = z.string().refine((name) => succeeds(() => Temporal.Now.zonedDateTimeISO(name)), "is unknown");

export const timeRange = z.object({ from: instant, to: instant });
export type TimeRange = z.output<typeof timeRange>;

/** The body of a chat report. Other reports replace or extend `filters`. */
export const reportQuery = z.object({
  distribution: z.enum(["day", "day-hours", "hour", "month", "year"]).default("day"),
  timezone: timezone.default("UTC"),
  filters: threadFilters.extend(timeRange.shape),
  include_stats: z.boolean().optional(),
  include_targets: z.boolean().optional(),
});
export type ParsedReportQuery = z.output<typeof reportQuery>;
export type ChatFilters = ParsedReportQuery["filters"];

/** What the queries of all reports have in common. */
export type SeriesQuery = Omit<ParsedReportQuery, "filters"> & { filters: TimeRange; hasExclusiveEnd?: boolean };

/** The range of a query with both ends included, also where its `to` is exclusive. */
export const getRange = ({ filters: { from, to }, hasExclusiveEnd }: SeriesQuery): TimeRange => ({
  from,
  to: hasExclusiveEnd ? new Date(Date.parse(to) - 1).toISOString() : to,
});

/** An ISO string, or milliseconds since the epoch. */
export type Time = string | number;

export const toMilliseconds = (time: Time): number => (typeof time === "number" ? time : Date.parse(time));

/** The items whose time is in the range, both ends included. */
export function filterByRange<Item>(items: Item[], getTime: (item: Item) => Time, range: TimeRange): Item[] {
  const [from, to] = [Date.parse(range.from), Date.parse(range.to)];
  return items.filter((item) => {
    const time = toMilliseconds(getTime(item));
    return from <= time && time <= to;
  });
}

/** The range from so many days ago until now. */
export const getLastDays = (days: number): TimeRange => ({ from: daysAgo(days), to: daysAgo(0) });
