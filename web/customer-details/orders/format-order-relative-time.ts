import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { MS_PER_DAY, MS_PER_HOUR, MS_PER_MINUTE } from "@/foundation/format/milliseconds";

export function formatOrderRelativeTime(createdAt: string, now = Date.now()): string {
  const elapsed = now - Date.parse(createdAt);
  if (Number.isNaN(elapsed)) return "Invalid Date";
  if (elapsed < MS_PER_MINUTE) return "Now";
  if (elapsed < MS_PER_HOUR) return `${Math.floor(elapsed / MS_PER_MINUTE)}m ago`;
  if (elapsed < MS_PER_DAY) return `${Math.floor(elapsed / MS_PER_HOUR)}h ago`;
  return elapsed < 2 * MS_PER_DAY ? "Yesterday" : formatDate(createdAt, DateFormat.DateOnlyMedium);
}
