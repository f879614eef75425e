/*
 * Builds date labels for people, which leave out what the reader can infer, such as the current
 * year. Each label reads its input through `toZoned` and leaves the wording to `formatDate` or,
 * for recent times, to `formatRelativeTime`.
 */
import { type TemporalInput, toZoned } from "./date.convert";
import { DateFormat, formatDate } from "./date.format";
import { MS_PER_DAY, MS_PER_MINUTE } from "./milliseconds";
import { formatRelativeTime, toMilliseconds } from "./relative-time";

function isThisYear(input: TemporalInput): boolean {
  return toZoned(input).year === toZoned(Date.now()).year;
}

/** The date, with its year only when that isn't the current one. */
export function dateLabel(input: TemporalInput): string {
  return formatDate(input, isThisYear(input) ? DateFormat.DateOnlyMediumNoYear : DateFormat.DateOnlyMedium);
}

/** "Now", an age within the last day, else the date. */
export function dynamicDateLabel(input: TemporalInput): string {
  // The distance has no sign, so a time 30 seconds ahead is "Now" as well.
  const distance = Math.abs(Date.now() - toMilliseconds(input));
  if (distance < MS_PER_MINUTE) return "Now";
  if (distance < MS_PER_DAY) return formatRelativeTime(input, { short: true });
  return formatDate(input, { month: "short", day: "numeric", ...(isThisYear(input) ? {} : { year: "numeric" }) });
}

/**
 * The year is appended by hand to get "Monday, March 9 2026", without the comma that the formatter
 * would put before it.
 */
export function longDateTimeParts(input: TemporalInput): { dateStr: string; timeStr: string } {
  return {
    dateStr: `${formatDate(input, { weekday: "long", month: "long", day: "numeric" })} ${toZoned(input).year}`,
    timeStr: formatDate(input, { hour: "numeric", minute: "2-digit", hour12: true }),
  };
}

export function longDateTimeLabel(input: TemporalInput): string {
  const { dateStr, timeStr } = longDateTimeParts(input);
  return `${dateStr}\n${timeStr}`;
}
