/*
 * Loads what the AI agent report shows: chats, ratings, sales and whether sales tracking is
 * configured. The prefetch and the hook derive their queries from the same filters through the
 * same helpers, so that the hook can find prefetched results in the cache. The hook then gathers
 * the figures into one memoized object and releases it only when no query is fetching.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import { queryClient } from "@/foundation/query/query-client.instance";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import { useSalesStatusQuery } from "@/services/reports/organization-status.get";
import type { ReportConditions } from "@/services/reports/reports.types";
import { totalChatsQuery } from "@/services/reports/total-chats.get";
import { buildAiResolutionQueries, buildSalesPreviousRangeQueries } from "../query/previous-range-queries";
import type { QueryFiltersState } from "../query/report-filters-state";
import { useAiAgentQueriesData } from "../query/use-ai-agent-queries-data";
import { combineAiResolutionResults } from "./ai-resolution-results";

/**
 * An empty agent selection adds no condition at all, rather than one that matches no agent.
 */
const toChatFilters = ({ aiAgent, tag }: QueryFiltersState): ReportConditions => ({
  ...(aiAgent?.value?.length && { agents: { values: aiAgent.value } }),
  ...(tag?.value && { tags: tag.value }),
});

/**
 * Sales take the agents under another key than chats do, and the tag filter isn't passed on to
 * them.
 */
function buildSalesQueries({ from, to, aiAgent }: QueryFiltersState, timezone: string) {
  const filters = aiAgent?.value?.length ? { ai_agents: { values: aiAgent.value } } : undefined;
  return buildSalesPreviousRangeQueries(from.value, to.value, timezone, filters);
}

export function prefetchAiAgentReport({ filters, timezone }: { filters: QueryFiltersState; timezone: string }): void {
  const { from, to } = filters;
  // The ratings are split off because they have their own query; what remains are groups of total
  // chats queries.
  const { chatRatingsQueries, ...totals } = buildAiResolutionQueries(
    from.value,
    to.value,
    timezone,
    toChatFilters(filters),
  );
  for (const queries of Object.values(totals)) void totalChatsQuery.prefetch(queries);
  void queryClient().prefetchQuery(chatRatingsQuery.getOptions(chatRatingsQueries, null));
  void queryClient().prefetchQuery(aiAgentSalesQuery.getOptions(buildSalesQueries(filters, timezone), null));
}

export function useAiAgentReportData(filters: QueryFiltersState, timezone: string) {
  // Keeps the same object between renders for as long as `filters` is the same.
  const chatFilters = useMemo(() => toChatFilters(filters), [filters]);
  const chats = useAiAgentQueriesData(filters.from.value, filters.to.value, timezone, chatFilters);
  const sales = aiAgentSalesQuery.useQuery(buildSalesQueries(filters, timezone), null, {
    placeholderData: keepPreviousData,
  });
  const salesStatus = useSalesStatusQuery();
  // The order matters for `error` below: when several queries fail, the chats' error is the one
  // reported.
  const queries = [chats, sales, salesStatus];
  const isFetching = queries.some((query) => query.isFetching);

  const { aiAgentTotalChats, aiAgentResolvedChats, aiAgentTotalChatsResult } = chats;
  const { aiResolutionRate, aiAgentCsatScore, transferredChats } = chats;
  // The identity of this object tells whether anything changed, so each input has to keep its own
  // identity while its data is the same. A fresh object on every render would make the state
  // update below repeat without end.
  const figures = useMemo(() => {
    // The current range comes first, then the previous one. Both are 0 until the sales arrive.
    const [currentValue = 0, previousValue = 0] = sales.data?.responses.map(({ summary }) => summary.total) ?? [];
    return {
      aiResolutionRate,
      aiAgentCsatScore,
      transferredChats,
      aiAgentTotalChats: aiAgentTotalChatsResult,
      aiAgentSales: { currentValue, previousValue },
      aiAgentChartData: combineAiResolutionResults(aiAgentTotalChats, aiAgentResolvedChats),
    };
  }, [
    sales.data,
    aiAgentTotalChats,
    aiAgentResolvedChats,
    aiAgentTotalChatsResult,
    aiResolutionRate,
    aiAgentCsatScore,
    transferredChats,
  ]);
  // The responses arrive one by one. Until all are in, a rate would divide one range's count by another's.
  const [settled, setSettled] = useState<typeof figures>();
  // Setting state during render makes React render again at once, before the children see the old
  // figures. The second pass finds both equal and stops.
  if (!isFetching && settled !== figures) setSettled(figures);

  // On the first load nothing has settled yet, so the partial figures are returned and `isPending`
  // tells the caller to wait.
  return {
    ...(settled ?? figures),
    hasEcommerceIntegrationConfigured: salesStatus.data?.configured === true,
    isPending: queries.some((query) => query.isPending),
    isFetching,
    error: queries.find((query) => query.error)?.error ?? null,
    dataUpdatedAt: chats.dataUpdatedAt,
  };
}

export type AiAgentReportData = ReturnType<typeof useAiAgentReportData>;
