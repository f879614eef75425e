import type { ReportConditions, ReportQuery } from "@/services/reports/reports.types";
import { isBefore } from "../filters/date-ranges";
import { toTotalChatsApiFilters } from "./chat-report-queries";
import type { QueryFiltersState } from "./report-filters-state";

/** The most days between the first and the last day of a heat map. */
export const HEAT_MAP_MAX_DAYS = 31;

/** The hourly query of the current range, without comparisons. Of a longer range it covers the end. */
export function buildHeatMapQuery(
  state: QueryFiltersState,
  timezone: string,
  baseFilters?: ReportConditions,
): ReportQuery {
  const earliest = state.to.value.subtract({ days: HEAT_MAP_MAX_DAYS });
  const from = isBefore(state.from.value, earliest) ? { value: earliest } : state.from;
  return {
    timezone,
    distribution: "day-hours",
    filters: toTotalChatsApiFilters({ ...state, from }, timezone, baseFilters),
  };
}
