import { Temporal } from "temporal-polyfill";
import { z } from "zod";
import type { ReportApiFilters } from "@/services/reports/reports.types";
import { invalid } from "../../core/service-error";
import { threadFilters } from "../chats/archive/select-threads";

/** More buckets than any chart shows: an hourly report of two years. */
const MAX_BUCKETS = 18_000;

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
const timezone = z.string().refine((name) => succeeds(() => Temporal.Now.zonedDateTimeISO(name)), "is unknown");

export const timeRange = z.object({ from: instant, to: instant });

export const reportQuery = z.object({
  distribution: z.enum(["day", "day-hours", "month", "year"]).default("day"),
  timezone: timezone.default("UTC"),
  filters: threadFilters.extend(timeRange.shape),
});

/** The `request` of a result: the query as it was applied. */
export const echo = ({ distribution, timezone, filters }: ParsedReportQuery) => ({
  distribution,
  timezone,
  filters: filters as ReportApiFilters,
});

export type ParsedReportQuery = z.output<typeof reportQuery>;
type Distribution = ParsedReportQuery["distribution"];

export const isInRange = (time: string, { from, to }: z.output<typeof timeRange>): boolean =>
  Date.parse(time) >= Date.parse(from) && Date.parse(time) <= Date.parse(to);

const STEPS: Record<Distribution, Temporal.DurationLike> = {
  "day-hours": { hours: 1 },
  day: { days: 1 },
  month: { months: 1 },
  year: { years: 1 },
};

function getBucketStart(time: Temporal.ZonedDateTime, distribution: Distribution): Temporal.ZonedDateTime {
  if (distribution === "day-hours") return time.round({ smallestUnit: "hour", roundingMode: "floor" });
  const day = time.startOfDay();
  if (distribution === "month") return day.with({ day: 1 });
  return distribution === "year" ? day.with({ month: 1, day: 1 }) : day;
}

const toKey = (start: Temporal.ZonedDateTime, distribution: Distribution): string =>
  distribution === "day-hours"
    ? start.toPlainDateTime().toString({ smallestUnit: "second" })
    : start.toPlainDate().toString();

/** Groups the items by the periods of the query's range; empty periods are included. */
export function sortIntoBuckets<Item>(
  { distribution, timezone, filters }: ParsedReportQuery,
  items: Item[],
  getTime: (item: Item) => string,
): Map<string, Item[]> {
  const toLocal = (time: string) => Temporal.Instant.from(time).toZonedDateTimeISO(timezone);
  const end = toLocal(filters.to);
  const buckets = new Map<string, Item[]>();
  let start = getBucketStart(toLocal(filters.from), distribution);
  while (Temporal.ZonedDateTime.compare(start, end) <= 0) {
    buckets.set(toKey(start, distribution), []);
    if (buckets.size > MAX_BUCKETS) throw invalid("The range is too long for this distribution");
    start = start.add(STEPS[distribution]);
  }
  for (const item of items) {
    buckets.get(toKey(getBucketStart(toLocal(getTime(item)), distribution), distribution))?.push(item);
  }
  return buckets;
}

export const mapBuckets = <Item, Result>(buckets: Map<string, Item[]>, count: (items: Item[]) => Result) =>
  Object.fromEntries([...buckets].map(([key, items]) => [key, count(items)]));
