/*
 * Says how long ago somebody was active, in a short or a full wording. `lastActivityAge` tries the
 * units from small to large and stops at the first that fits; the two formatters only word its
 * result. Null means that there is nothing to show.
 */
import type { TemporalInput } from "./date.convert";
import {
  type DateUnit,
  daysSince,
  hoursSince,
  minutesSince,
  monthsSince,
  secondsSince,
  weeksSince,
  yearsSince,
} from "./date.relative";
import { countOf } from "./numbers";

export interface ActivityAge {
  value: number;
  unit: Exclude<DateUnit, "seconds">;
}

/** How long ago somebody was active, in the largest unit that fits; null for a future time. */
export function lastActivityAge(input: TemporalInput): ActivityAge | null {
  try {
    const minutes = minutesSince(input);
    if (minutes < 0) return null;
    if (minutes < 1) return { value: 0, unit: "minutes" };
    const hours = hoursSince(input);
    if (hours < 1) return { value: minutes, unit: "minutes" };
    if (hours < 24) return { value: hours, unit: "hours" };
    const days = daysSince(input);
    if (days < 7) return { value: days, unit: "days" };
    const weeks = weeksSince(input);
    if (weeks < 4) return { value: weeks, unit: "weeks" };
    const months = monthsSince(input);
    // Four weeks can pass within one calendar month: from 1 to 31 March it is 4 weeks but 0
    // months.
    if (months === 0) return { value: weeks, unit: "weeks" };
    return months < 12 ? { value: months, unit: "months" } : { value: yearsSince(input), unit: "years" };
  } catch {
    // Input that can't be read counts as no activity instead of breaking the caller.
    return null;
  }
}

const SHORT_UNITS = { minutes: "m", hours: "h", days: "d", weeks: "w", months: "mo", years: "y" };

function formatShortened(input: TemporalInput, { value, unit }: ActivityAge): string | null {
  if (value > 0) return `${value}${SHORT_UNITS[unit]} ago`;
  // A time less than a minute ahead also truncates to 0 minutes; only the seconds still show that
  // it lies in the future.
  const seconds = secondsSince(input);
  return seconds < 0 ? null : `${seconds}s ago`;
}

function formatFull({ value, unit }: ActivityAge): string {
  switch (unit) {
    case "minutes":
      return value === 0 ? "just now" : `${value} min ago`;
    case "hours":
      return `${value} h ago`;
    case "days":
      // Days are counted by the calendar, so a value of 1 does mean yesterday.
      return value === 1 ? "yesterday" : `${value} days ago`;
    default:
      // Weeks, months and years lose their plural "s" here, as `countOf` takes the singular.
      return `${countOf(value, unit.slice(0, -1))} ago`;
  }
}

export function formatLastActivityDate(
  input: TemporalInput,
  { shorten = false }: { shorten?: boolean } = {},
): string | null {
  const age = lastActivityAge(input);
  if (!age) return null;
  return shorten ? formatShortened(input, age) : formatFull(age);
}
