import { daysSince } from "@/foundation/format/date.relative";
import { lastActivityAge } from "@/foundation/format/format-last-activity-date";
import { countOf } from "@/foundation/format/numbers";

/** How long somebody has been a contact; undefined for a time in the future or one that can't be read. */
export function formatPresentSince(created: string | number): string | undefined {
  const age = lastActivityAge(created);
  if (!age) return undefined;
  const days = daysSince(created);
  if (days < 2) return days === 0 ? "Since today" : "Since yesterday";
  return `Since ${countOf(age.value, age.unit.slice(0, -1))}`;
}
