import { lastActivityAge } from "@/foundation/format/format-last-activity-date";
import { countOf } from "@/foundation/format/numbers";

const toUtcDay = (time: string | number) => new Date(time).toISOString().slice(0, 10);

/** How long somebody has been a contact; undefined for a time in the future or one that can't be read. */
export function formatPresentSince(created: string | number): string | undefined {
  const age = Number.isNaN(new Date(created).getTime()) ? null : lastActivityAge(created);
  if (!age) return undefined;
  if (toUtcDay(created) === toUtcDay(Date.now())) return "Since today";
  const { value, unit } = age;
  if (unit === "minutes" || unit === "hours" || (unit === "days" && value === 1)) return "Since yesterday";
  return `Since ${countOf(value, unit.slice(0, -1))}`;
}
