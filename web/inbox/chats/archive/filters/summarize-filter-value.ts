/*
 * Turns one archive filter's value into display texts by testing its runtime shape, from null
 * through lists, numbers and objects down to a plain string.
 */
import { formatArchiveDateRangeLabel, formatDateTimeRange } from "./archive-date-range";
import { type ArchiveFilterKey, type ArchiveFilters, CHOICE_LABELS, isChoiceFilter } from "./archive-filters";

/** A filter's value as display texts, one for each item. `getName` names the ids of a list. */
export function summarizeArchiveFilterValue(
  filters: ArchiveFilters,
  key: ArchiveFilterKey,
  getName: (id: string) => string = (id) => id,
): string[] {
  const { value } = filters[key];
  if (value === null) return [];
  if (Array.isArray(value)) return value.map((id) => getName(id));
  if (typeof value === "number") return [`Campaign #${value}`];
  if (typeof value === "object") {
    return ["dateRangeFilterId" in value ? (formatArchiveDateRangeLabel(value) ?? "") : formatDateTimeRange(value)];
  }
  // Only a string gets this far. A choice without a label, like a string from another filter, is
  // shown as it is.
  const labels: Record<string, string> | undefined = isChoiceFilter(key) ? CHOICE_LABELS[key] : undefined;
  return [labels?.[value] ?? value];
}
