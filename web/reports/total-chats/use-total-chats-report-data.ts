/*
 * Builds and runs the two queries behind the total chats report: one for the chart, with targets
 * and possibly stats, and one by hour for the heat map. Both start from the same filters and
 * timezone, but the heat map's range is capped.
 */
import { keepPreviousData } from "@tanstack/react-query";
import type { ReportConditions, ReportQuery } from "@/services/reports/reports.types";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { isBefore } from "../filters/date-ranges";
import { useReportTimezone } from "../filters/report-preferences";
import { buildChatReportQueries, toTotalChatsApiFilters } from "../query/chat-report-queries";
import type { QueryFiltersState } from "../query/report-filters-state";
import { getReportDistribution } from "../query/report-range";
import { hasReportStats } from "../targets/use-report-stats";

/** The most days between the first and the last day of a heat map. */
export const HEAT_MAP_MAX_DAYS = 31;

export function buildTotalChatsQueries(state: QueryFiltersState, timezone: string, baseFilters?: ReportConditions) {
  // Whether stats are requested depends on the distribution worked out for the range, not directly
  // on the one in the state.
  const includeStats = hasReportStats(getReportDistribution(state.distribution, state.from.value, state.to.value));
  return buildChatReportQueries(state, timezone, { baseFilters, includeStats, includeTargets: true });
}

/** The hourly query of the current range, without comparisons. Of a longer range it covers the end. */
export function buildHeatMapQuery(
  state: QueryFiltersState,
  timezone: string,
  baseFilters?: ReportConditions,
): ReportQuery {
  const earliest = state.to.value.subtract({ days: HEAT_MAP_MAX_DAYS });
  // If the range runs from day 1 to day 60, `earliest` is day 29, so days 29 to 60 are queried. A
  // start on day 29 or later is kept as it is.
  const from = isBefore(state.from.value, earliest) ? { value: earliest } : state.from;
  return {
    timezone,
    distribution: "day-hours",
    filters: toTotalChatsApiFilters({ ...state, from }, timezone, baseFilters),
  };
}

export function useTotalChatsReportData(state: QueryFiltersState, baseFilters?: ReportConditions) {
  const [timezone] = useReportTimezone();
  // While changed filters load, the previous result stays in place, so `data` may briefly belong
  // to the filters before.
  const options = { placeholderData: keepPreviousData };
  return {
    totalChats: useTotalChatsQuery(buildTotalChatsQueries(state, timezone, baseFilters), options),
    heatmap: useTotalChatsQuery([buildHeatMapQuery(state, timezone, baseFilters)], options),
  };
}
