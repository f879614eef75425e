/*
 * Builds, prefetches and reads the two queries behind the chat counts: the series over time and
 * the heat map. The prefetch and the hook use the same builders, so data loaded ahead matches only
 * if both get the same state, time zone and base filters.
 */
import { keepPreviousData } from "@tanstack/react-query";
import type { ReportConditions } from "@/services/reports/reports.types";
import { totalChatsQuery, useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import { buildHeatMapQuery } from "../../query/heat-map-query";
import type { QueryFiltersState } from "../../query/report-filters-state";

export const buildTotalChatsQueries = (state: QueryFiltersState, timezone: string, baseFilters?: ReportConditions) =>
  buildChatReportQueries(state, timezone, { baseFilters, includeStats: true, includeTargets: true });

export function prefetchTotalChats(state: QueryFiltersState, timezone: string, baseFilters?: ReportConditions): void {
  // Neither prefetch is awaited, so the caller goes on at once.
  void totalChatsQuery.prefetch(buildTotalChatsQueries(state, timezone, baseFilters));
  void totalChatsQuery.prefetch([buildHeatMapQuery(state, timezone, baseFilters)]);
}

export function useTotalChatsReportData(state: QueryFiltersState, baseFilters?: ReportConditions) {
  const [timezone] = useReportTimezone();
  // Keeps the last figures in place while those for changed filters load.
  const options = { placeholderData: keepPreviousData };
  return {
    totalChats: useTotalChatsQuery(buildTotalChatsQueries(state, timezone, baseFilters), options),
    heatmap: useTotalChatsQuery([buildHeatMapQuery(state, timezone, baseFilters)], options),
  };
}
