/*
 * Turns an order's creation time into a short text that grows coarser with age.
 */
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { dateDiff } from "@/foundation/format/date.relative";
import { MS_PER_DAY, MS_PER_HOUR, MS_PER_MINUTE } from "@/foundation/format/milliseconds";

export function formatOrderRelativeTime(createdAt: string, now = Date.now()): string {
  const created = Date.parse(createdAt);
  const elapsed = now - created;
  if (Number.isNaN(elapsed)) return "Invalid Date";
  // A creation time ahead of the local clock gives a negative value and reads "Now" too.
  if (elapsed < MS_PER_MINUTE) return "Now";
  if (elapsed < MS_PER_HOUR) return `${Math.floor(elapsed / MS_PER_MINUTE)}m ago`;
  if (elapsed < MS_PER_DAY) return `${Math.floor(elapsed / MS_PER_HOUR)}h ago`;
  // Counts calendar days, not spans of 24 hours: an order from noon is a date after 37 hours, not
  // "Yesterday".
  const isYesterday = dateDiff(created, { unit: "days", base: now }) === 1;
  return isYesterday ? "Yesterday" : formatDate(created, DateFormat.DateOnlyMedium);
}
