import type { ReportConditions, ReportQuery } from "@/services/reports/reports.types";
import { getLastDays } from "../filters/date-ranges";
import { toTotalChatsApiFilters } from "./chat-report-queries";
import type { QueryFiltersState } from "./report-filters-state";

const MAX_DAYS = 31;

/** A range from one date to the same date of the next month is still shown whole. */
export const exceedsHeatMap = ({ from, to }: QueryFiltersState) => from.value.until(to.value).days > MAX_DAYS;

/** The hourly query of the current range, without comparisons. Of a longer range it covers the end. */
export function buildHeatMapQuery(
  state: QueryFiltersState,
  timezone: string,
  baseFilters?: ReportConditions,
): ReportQuery {
  const from = exceedsHeatMap(state) ? { value: getLastDays(MAX_DAYS, state.to.value).from } : state.from;
  return {
    timezone,
    distribution: "day-hours",
    filters: toTotalChatsApiFilters({ ...state, from }, timezone, baseFilters),
  };
}
