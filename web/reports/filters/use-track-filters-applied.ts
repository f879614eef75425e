/*
 * Builds and sends the analytics event that lists the filters in force on a report. The sender
 * merges the latest change into the rendered filters, then the builder turns them into a list of
 * names and its length. Filter values themselves aren't sent.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import type { ReportName } from "../report-names";
import type { ReportFiltersPatch } from "./report-filters.types";

/**
 * The range is already covered by the "date" entry. The other keys here are left out of the count.
 */
const NOT_FILTERS = ["from", "to", "distribution", "formType", "groupBy"];

/**
 * An empty list counts as unset, while false, 0 and an empty string count as set.
 */
const isSet = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value !== undefined);

export function buildFiltersAppliedPayload(filters: ReportFiltersPatch, name: ReportName, isTimezoneChanged: boolean) {
  // The date is counted even with no filter set. A new time zone plus one filter gives three
  // entries.
  const applied = ["date"];
  if (filters.from?.compareValue) applied.push("compare:date");
  if (isTimezoneChanged) applied.push("timezone");
  for (const [key, filter] of Object.entries(filters)) {
    if (NOT_FILTERS.includes(key) || typeof filter !== "object" || !isSet(filter.value)) continue;
    applied.push(key);
    if ("compareValue" in filter && isSet(filter.compareValue)) applied.push(`compare:${key}`);
  }
  return {
    path: getCurrentPath(),
    report_name: name,
    concurrent_filters_count: applied.length,
    filters_applied: applied,
  };
}

/**
 * Returns the function that sends the filters-applied event. Pass it the patch that was just applied, which the URL
 * doesn't hold yet, or the new time zone.
 */
export function useTrackFiltersApplied(filters: ReportFiltersPatch, name: ReportName) {
  return (change?: ReportFiltersPatch | string): void => {
    const isTimezone = typeof change === "string";
    // The patch wins over the rendered filters, so a key that it sets to undefined drops out of
    // the list.
    const changed = isTimezone ? filters : { ...filters, ...change };
    track().reportsFiltersApplied(buildFiltersAppliedPayload(changed, name, isTimezone));
  };
}
