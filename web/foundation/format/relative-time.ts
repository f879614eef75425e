/*
 * Turns a point in time into a text about its distance from now. Each formatter converts its input
 * with `toMilliseconds`, takes the absolute distance to the current time and picks a unit by size,
 * cutting fractions off. Errors from the conversion or the formatting are logged and shown as
 * "Invalid Date", so one bad value can't break a whole list.
 */
import { logError } from "../observability/log-error";
import { type TemporalInput, toZoned } from "./date.convert";
import { DateFormat, formatDate } from "./date.format";
import { daysSince } from "./date.relative";
import { MS_PER_DAY, MS_PER_HOUR, MS_PER_MINUTE, MS_PER_WEEK } from "./milliseconds";
import { countOf } from "./numbers";

/**
 * Must stay sorted from the largest to the smallest, because the first unit that fits wins. Months
 * and years have fixed lengths, so 364 days give 12mo, not 1y.
 */
const SHORT_UNITS = [
  { from: 365 * MS_PER_DAY, label: "y" },
  { from: 30 * MS_PER_DAY, label: "mo" },
  { from: MS_PER_WEEK, label: "w" },
  { from: MS_PER_DAY, label: "d" },
  { from: MS_PER_HOUR, label: "h" },
  { from: MS_PER_MINUTE, label: "m" },
];

function formatShort(distance: number): string {
  const unit = SHORT_UNITS.find(({ from }) => distance >= from);
  return unit ? `${Math.trunc(distance / unit.from)}${unit.label}` : "now";
}

function formatLong(input: TemporalInput, distance: number): string {
  if (distance < MS_PER_MINUTE) return "less than a minute ago";
  if (distance < MS_PER_HOUR) {
    const minutes = Math.trunc(distance / MS_PER_MINUTE);
    return `${countOf(minutes, "minute")} ago`;
  }
  if (distance < MS_PER_DAY) {
    const hours = Math.trunc(distance / MS_PER_HOUR);
    return `about ${countOf(hours, "hour")} ago`;
  }
  // Reached only from 24 hours on, so a time late on the previous day still reads "about 5 hours
  // ago".
  if (daysSince(input) === 1) return "yesterday";
  return formatDate(input, DateFormat.DateOnlyMedium);
}

/** Called for every row of long lists, so common inputs take a fast path. */
export function toMilliseconds(input: TemporalInput): number {
  if (typeof input === "number") return input;
  // NaN stands both for an input that skips the fast path and for a failed parse, so both end up
  // in `toZoned`.
  const time = typeof input === "string" && input.endsWith("Z") ? Date.parse(input) : Number.NaN;
  return Number.isNaN(time) ? toZoned(input).epochMilliseconds : time;
}

/** Formats how long ago something was. Never throws, since lists call it during render. */
export function formatRelativeTime(input: TemporalInput, { short = false }: { short?: boolean } = {}): string {
  try {
    const distance = Math.abs(Date.now() - toMilliseconds(input));
    return short ? formatShort(distance) : formatLong(input, distance);
  } catch (error) {
    logError("Error in formatRelativeTime:", error);
    return "Invalid Date";
  }
}

/**
 * Without weeks, months and years, 45 days stay 45d instead of becoming 1mo.
 */
const AGE_UNITS = SHORT_UNITS.filter(({ from }) => from <= MS_PER_DAY);

/** Formats a distance from now in whole seconds, minutes, hours or days: 59s, 45d. Never throws. */
export function formatAge(input: TemporalInput): string {
  try {
    const distance = Math.abs(Date.now() - toMilliseconds(input));
    // Below a minute no unit matches, so 59,900 ms are divided by 1000 and cut to 59s.
    const { from, label } = AGE_UNITS.find((unit) => distance >= unit.from) ?? { from: 1000, label: "s" };
    return `${Math.trunc(distance / from)}${label}`;
  } catch (error) {
    logError("Error in formatAge:", error);
    return "Invalid Date";
  }
}
