import { currentTimeZone, type TemporalInput, toZoned } from "./date.convert";

export type DateUnit = "seconds" | "minutes" | "hours" | "days" | "weeks" | "months" | "years";

interface DateDiffOptions {
  timeZone?: string;
  unit?: DateUnit;
  base?: TemporalInput;
}

/**
 * The whole units from the target to the base, which is now by default; positive for a target in the past.
 * From days on, the calendar counts and not the clock: yesterday evening is one day ago this morning.
 */
export function dateDiff(
  target: TemporalInput,
  { timeZone = currentTimeZone(), unit = "seconds", base = Date.now() }: DateDiffOptions = {},
): number {
  const from = toZoned(target, timeZone);
  const to = toZoned(base, timeZone);
  if (unit === "seconds" || unit === "minutes" || unit === "hours") {
    return to.toInstant().since(from.toInstant(), { largestUnit: unit })[unit];
  }
  return to.toPlainDate().since(from.toPlainDate(), { largestUnit: unit })[unit];
}

const since = (unit: DateUnit) => (target: TemporalInput, timeZone?: string) => dateDiff(target, { timeZone, unit });

export const secondsSince = since("seconds");
export const minutesSince = since("minutes");
export const hoursSince = since("hours");
export const daysSince = since("days");
export const weeksSince = since("weeks");
export const monthsSince = since("months");
export const yearsSince = since("years");

/** The age in its largest clock unit: 59s, 3min, 5h, 12d. @public */
export function compactAge(target: TemporalInput, base?: TemporalInput): string {
  const seconds = dateDiff(target, { base });
  if (seconds < 60) return `${seconds}s`;
  if (seconds < 3600) return `${Math.trunc(seconds / 60)}min`;
  if (seconds < 86_400) return `${Math.trunc(seconds / 3600)}h`;
  return `${Math.trunc(seconds / 86_400)}d`;
}
