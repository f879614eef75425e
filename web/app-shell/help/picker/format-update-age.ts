/*
 * Turns a publication time into a short age, by plain division up to a week and by the calendar
 * beyond it.
 */
import { dateToZoned } from "@/foundation/format/date.convert";
import { MS_PER_DAY, MS_PER_HOUR, MS_PER_MINUTE, MS_PER_WEEK } from "@/foundation/format/milliseconds";

/** How long ago something was published, in its largest unit: "3d ago". */
export function formatUpdateAge(publishedAt: string, now = new Date()): string {
  const date = new Date(publishedAt);
  // A time ahead of the local clock counts as 0 elapsed and reads "1m ago", as do 40 seconds.
  const elapsed = Math.max(0, now.getTime() - date.getTime());
  if (elapsed < MS_PER_HOUR) return `${Math.max(1, Math.floor(elapsed / MS_PER_MINUTE))}m ago`;
  if (elapsed < MS_PER_DAY) return `${Math.floor(elapsed / MS_PER_HOUR)}h ago`;
  if (elapsed < MS_PER_WEEK) return `${Math.floor(elapsed / MS_PER_DAY)}d ago`;
  // Months and years differ in length, so the calendar decides; weeks remain only before a full
  // month.
  const { years, months } = dateToZoned(date).until(dateToZoned(now), { largestUnit: "year" });
  if (years > 0) return `${years}y ago`;
  return months > 0 ? `${months}mo ago` : `${Math.floor(elapsed / MS_PER_WEEK)}w ago`;
}
