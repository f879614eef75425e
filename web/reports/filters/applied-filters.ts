import { mapValues, omit } from "es-toolkit";
import { useSearchParams } from "react-router";
import { useSetReportFilters } from "./create-report-filters-hook";
import { countDays } from "./date-ranges";
import { readFilterParams } from "./filter-params";
import type { ReportDateConfig } from "./report-filters.types";

/** Whether anything but the range narrows the open report, and a function that removes all such filters. */
export function useAppliedFilters() {
  const [params] = useSearchParams();
  const setFilters = useSetReportFilters();
  const applied = omit(readFilterParams(params), [
    "from",
    "to",
    "distribution",
    "groupBy",
    "formType",
    "funnelLogScale",
  ]);
  return {
    hasFiltersApplied: Object.keys(applied).length > 0,
    clearFilters: () => setFilters(mapValues(applied, () => undefined)),
  };
}

/**
 * Whether the archive can list the chats that the open report counts. It has no filter for the automation level, the
 * assignment or the availability, so with one of these set its list would be longer than the figure says.
 */
export function useHasArchiveLinks(): boolean {
  const [params] = useSearchParams();
  const { automationLevel, assignment, availability } = readFilterParams(params);
  return !(automationLevel || assignment || availability);
}

/** Whether the URL asks for a longer range than the report shows. */
export function useIsRangeLimited({ maximumSelectableDays = Infinity }: ReportDateConfig = {}): boolean {
  const [params] = useSearchParams();
  const { from, to } = readFilterParams(params);
  return Boolean(from && to && countDays({ from: from.value, to: to.value }) > maximumSelectableDays);
}
