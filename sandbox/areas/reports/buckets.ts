import { Temporal } from "temporal-polyfill";
import { invalid } from "../../core/service-error";
import { DAY } from "../../core/workspace";
import { getRange, type SeriesQuery, type Time, toMilliseconds } from "./report-query";

const HOUR = DAY / 24;
/** More buckets than any chart shows: an hourly report of two years. */
const MAX_BUCKETS = 18_000;

export interface Bucket {
  key: string;
  /** Milliseconds since the epoch, cut to the query's range; `to` is exclusive. */
  from: number;
  to: number;
}

const STEPS = { day: { days: 1 }, month: { months: 1 }, year: { years: 1 } };

/** A day on which the clocks change has 23 or 25 hours; an hour that occurs twice is one long bucket. */
function splitIntoHours(day: Bucket, timezone: string): Bucket[] {
  const hours: Bucket[] = [];
  for (let from = day.from; from < day.to; from += HOUR) {
    // Converting a time is slow, so ordinary days are counted through.
    const hour =
      day.to - day.from === DAY
        ? hours.length
        : Temporal.Instant.fromEpochMilliseconds(from).toZonedDateTimeISO(timezone).hour;
    const key = `${day.key}T${String(hour).padStart(2, "0")}:00:00`;
    const to = Math.min(from + HOUR, day.to);
    const last = hours.at(-1);
    if (last?.key === key) last.to = to;
    else hours.push({ key, from, to });
  }
  return hours;
}

/** The buckets of the query's range, in its time zone and in order. */
export function listBuckets(query: SeriesQuery): Bucket[] {
  const { distribution, timezone } = query;
  const filters = getRange(query);
  const [from, to] = [Date.parse(filters.from), Date.parse(filters.to) + 1];
  const isHourly = distribution === "day-hours" || distribution === "hour";
  let date = Temporal.Instant.from(filters.from).toZonedDateTimeISO(timezone).toPlainDate();
  if (distribution === "month") date = date.with({ day: 1 });
  if (distribution === "year") date = date.with({ month: 1, day: 1 });
  const buckets: Bucket[] = [];
  let start = date.toZonedDateTime(timezone).epochMilliseconds;
  while (start < to) {
    const next = date.add(STEPS[isHourly ? "day" : distribution]);
    const bucket = { key: date.toString(), from: start, to: next.toZonedDateTime(timezone).epochMilliseconds };
    buckets.push(...(isHourly ? splitIntoHours(bucket, timezone) : [bucket]));
    if (buckets.length > MAX_BUCKETS) throw invalid("The range is too long for this distribution");
    [date, start] = [next, bucket.to];
  }
  return buckets
    .map((bucket) => ({ key: bucket.key, from: Math.max(bucket.from, from), to: Math.min(bucket.to, to) }))
    .filter((bucket) => bucket.from < bucket.to);
}

/** Returns a function that gives the items of a bucket. Items outside the buckets are left out. */
export function groupByBucket<Item>(buckets: Bucket[], items: Item[], getTime: (item: Item) => Time) {
  const groups = new Map<Bucket, Item[]>(buckets.map((bucket) => [bucket, []]));
  for (const item of items) {
    const time = toMilliseconds(getTime(item));
    let [low, high] = [0, buckets.length - 1];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (time >= (buckets[middle] as Bucket).to) low = middle + 1;
      else high = middle;
    }
    const bucket = buckets[low];
    if (bucket && bucket.from <= time && time < bucket.to) groups.get(bucket)?.push(item);
  }
  return (bucket: Bucket): Item[] => groups.get(bucket) ?? [];
}
