/*
 * Reads what a report asks for and divides its range into calendar buckets. A query is read first,
 * items are then sorted into buckets by their time, and `mapBuckets` turns each bucket into
 * figures. Buckets follow the calendar of the query's timezone, so a day begins at local midnight.
 */
import { Temporal } from "temporal-polyfill";
import { type Fields, getOptionalObject, getOptionalText, getText } from "../../../fields";
import { invalid } from "../../../service-error";

const DISTRIBUTIONS = ["day", "day-hours", "month", "year"] as const;
type Distribution = (typeof DISTRIBUTIONS)[number];

/** More buckets than any chart draws: an hourly report of two years. */
const MAX_BUCKETS = 18_000;

/**
 * `from` and `to` sit unchecked among the filters; they are read when the buckets are made.
 */
export interface ReportQuery {
  distribution: Distribution;
  timezone: string;
  filters: Fields;
}

export function readReportQuery(body: Fields): ReportQuery {
  const wanted = getOptionalText(body, "distribution") ?? "day";
  const distribution = DISTRIBUTIONS.find((known) => known === wanted);
  if (!distribution) throw invalid(`\`distribution\` must be one of ${DISTRIBUTIONS.join(", ")}`);
  const timezone = getOptionalText(body, "timezone") ?? "UTC";
  try {
    // The result is dropped: the call is there because it throws for a timezone that it doesn't
    // know.
    Temporal.Now.zonedDateTimeISO(timezone);
  } catch {
    throw invalid("`timezone` is unknown");
  }
  return { distribution, timezone, filters: getOptionalObject(body, "filters") ?? {} };
}

const STEPS: Record<Distribution, Temporal.DurationLike> = {
  "day-hours": { hours: 1 },
  day: { days: 1 },
  month: { months: 1 },
  year: { years: 1 },
};

/**
 * Rounds down to the start of the hour, day, month or year. With `month`, 17 May 14:20 becomes 1
 * May 00:00.
 */
function getBucketStart(time: Temporal.ZonedDateTime, distribution: Distribution): Temporal.ZonedDateTime {
  if (distribution === "day-hours") return time.round({ smallestUnit: "hour", roundingMode: "floor" });
  const day = time.startOfDay();
  if (distribution === "month") return day.with({ day: 1 });
  return distribution === "year" ? day.with({ month: 1, day: 1 }) : day;
}

/**
 * Hours give keys such as `2024-05-17T14:00:00`, the others a date such as `2024-05-17`. Without
 * an offset in the key, an hour repeated when clocks go back shares one bucket.
 */
const toKey = (start: Temporal.ZonedDateTime, distribution: Distribution): string =>
  distribution === "day-hours"
    ? start.toPlainDateTime().toString({ smallestUnit: "second" })
    : start.toPlainDate().toString();

/**
 * A time without an offset is refused, as it names no definite moment.
 */
function readInstant(filters: Fields, name: string, timezone: string): Temporal.ZonedDateTime {
  try {
    return Temporal.Instant.from(getText(filters, name)).toZonedDateTimeISO(timezone);
  } catch {
    throw invalid(`\`${name}\` must be a time with its offset`);
  }
}

/** Sorts what happened into the buckets of the wanted range; empty ones are there as well. */
export function sortIntoBuckets<Item>(
  { distribution, timezone, filters }: ReportQuery,
  items: Item[],
  getTime: (item: Item) => string,
): Map<string, Item[]> {
  const [from, to] = [readInstant(filters, "from", timezone), readInstant(filters, "to", timezone)];
  const buckets = new Map<string, Item[]>();
  // Starts at the beginning of the first bucket, not at `from` itself, so that the keys equal
  // those worked out for the items.
  let start = getBucketStart(from, distribution);
  while (Temporal.ZonedDateTime.compare(start, to) <= 0) {
    buckets.set(toKey(start, distribution), []);
    // Stops a long range while it is being built. Two years by the hour make about 17,520 buckets
    // and pass; three make about 26,280 and don't.
    if (buckets.size > MAX_BUCKETS) throw invalid("The range is too long for this distribution");
    start = start.add(STEPS[distribution]);
  }
  for (const item of items) {
    const time = Temporal.Instant.from(getTime(item)).toZonedDateTimeISO(timezone);
    // Uses the same rounding and key as the loop above. An item outside the range finds no bucket
    // and is left out.
    buckets.get(toKey(getBucketStart(time, distribution), distribution))?.push(item);
  }
  return buckets;
}

/**
 * Keeps the order of the buckets, and counts empty ones too, so `count` has to cope with an empty
 * list.
 */
export const mapBuckets = <Item, Result>(buckets: Map<string, Item[]>, count: (items: Item[]) => Result) =>
  Object.fromEntries([...buckets].map(([key, items]) => [key, count(items)]));
