/** What every date function takes: a time value, an ISO string or milliseconds since the epoch. */
export type TemporalInput =
  Temporal.ZonedDateTime | Temporal.Instant | Temporal.PlainDateTime | Temporal.PlainDate | string | number;

export function currentTimeZone(): string {
  return Temporal.Now.timeZoneId();
}

/**
 * An invalid Date has NaN as its time, which makes Temporal throw a RangeError.
 */
export function dateToInstant(date: Date): Temporal.Instant {
  return Temporal.Instant.fromEpochMilliseconds(date.getTime());
}

export function dateToZoned(date: Date, timeZone = currentTimeZone()): Temporal.ZonedDateTime {
  return dateToInstant(date).toZonedDateTimeISO(timeZone);
}

/**
 * Reads the Date's local fields, so the day is the one in the system's time zone. Date counts
 * months from 0 and Temporal from 1.
 */
export function dateToPlainDate(date: Date): Temporal.PlainDate {
  return Temporal.PlainDate.from({ year: date.getFullYear(), month: date.getMonth() + 1, day: date.getDate() });
}

export function plainDateToDate(
  date: Temporal.PlainDate,
  wallTime: Temporal.PlainTime = new Temporal.PlainTime(),
  timeZone = currentTimeZone(),
): Date {
  // A wall time that the clocks skip on that day moves forward by the gap, which is Temporal's
  // default.
  return new Date(date.toZonedDateTime({ timeZone, plainTime: wallTime }).epochMilliseconds);
}

export function isoToInstant(text: string): Temporal.Instant {
  return Temporal.Instant.from(text);
}

export function isoToPlainDateTime(text: string): Temporal.PlainDateTime {
  return Temporal.PlainDateTime.from(text);
}

export function isoToPlainDate(text: string): Temporal.PlainDate {
  return Temporal.PlainDate.from(text);
}

/** A string with an offset other than "Z" is read as wall-clock time; the offset is dropped. */
export function parseIsoString(text: string): Temporal.Instant | Temporal.PlainDateTime | Temporal.PlainDate {
  // The "T" decides: text without one becomes a calendar day with no time or zone.
  if (!text.includes("T")) return isoToPlainDate(text);
  return text.includes("Z") ? isoToInstant(text) : isoToPlainDateTime(text);
}

/**
 * Brings each kind of input to a zoned time. A string is parsed first and then goes through the
 * same function again as a Temporal value.
 */
export function toZoned(input: TemporalInput, timeZone = currentTimeZone()): Temporal.ZonedDateTime {
  if (typeof input === "number") return Temporal.Instant.fromEpochMilliseconds(input).toZonedDateTimeISO(timeZone);
  if (typeof input === "string") {
    let parsed: TemporalInput;
    try {
      parsed = parseIsoString(input);
    } catch (cause) {
      // Names the text that couldn't be read and keeps Temporal's own error as the cause.
      throw new TypeError(`Invalid date string format: ${input}`, { cause });
    }
    return toZoned(parsed, timeZone);
  }
  // A zoned value keeps its own zone, and the `timeZone` argument has no effect on it.
  if (input instanceof Temporal.ZonedDateTime) return input;
  if (input instanceof Temporal.Instant) return input.toZonedDateTimeISO(timeZone);
  if (input instanceof Temporal.PlainDateTime) return input.toZonedDateTime(timeZone);
  // Without a time, a day begins at its first moment in the zone, even where the clocks skip
  // midnight.
  if (input instanceof Temporal.PlainDate) return input.toZonedDateTime(timeZone);
  throw new TypeError("Unsupported temporal input type");
}

/** ISO string with a numeric offset, cut at the smallest unit. */
export function toIsoString(
  input: TemporalInput,
  timeZone = currentTimeZone(),
  smallestUnit: "minute" | "second" | "millisecond" = "millisecond",
): string {
  // Truncating keeps a time from moving into the next unit: 23:59:59.999 cut at the minute is
  // 23:59, not midnight of the next day.
  return toZoned(input, timeZone).toString({
    smallestUnit,
    roundingMode: "trunc",
    calendarName: "never",
    timeZoneName: "never",
  });
}

/**
 * The day depends on the zone: 23:30 UTC on 9 March is already 10 March in Berlin.
 */
export function toPlainDateString(input: TemporalInput, timeZone = currentTimeZone()): string {
  return toZoned(input, timeZone).toPlainDate().toString();
}
