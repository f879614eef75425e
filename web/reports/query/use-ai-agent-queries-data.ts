/*
 * Loads the four query pairs of the AI agent report and reduces them to figures with their change
 * against the previous range. The hook builds the queries, runs them side by side and hands their
 * data to `getAiAgentFigures`, which is free of React. It then merges the four request states into
 * one, so a page can treat them as a single query.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import type { ChatRatingsResult, ReportConditions, TotalChatsResult } from "@/services/reports/reports.types";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { getAiResolutionRate, getPointsDifference, getShare } from "./ai-resolution-rate";
import { buildAiResolutionQueries } from "./previous-range-queries";

/**
 * While a new range loads, the old data stays as a placeholder, so `isPending` holds for the first
 * load and later loads show in `isFetching`.
 */
const KEEP_PREVIOUS = { placeholderData: keepPreviousData };

/**
 * Gives a pair even when the results are absent or hold one entry, so the figures can be worked
 * out before everything has loaded.
 */
const getTotals = (results?: TotalChatsResult[]) => [results?.[0]?.total ?? 0, results?.[1]?.total ?? 0] as const;

/** Each list holds the current range, then the previous one. What is missing counts as 0. */
export function getAiAgentFigures(results: {
  totals?: TotalChatsResult[];
  resolved?: TotalChatsResult[];
  assisted?: TotalChatsResult[];
  ratings?: ChatRatingsResult[];
}) {
  const [total, previousTotal] = getTotals(results.totals);
  const [resolved, previousResolved] = getTotals(results.resolved);
  const [assisted, previousAssisted] = getTotals(results.assisted);
  // Chats that nobody rated have no score: 0% would say that every rating was bad.
  const [csat = 0, previousCsat = 0] =
    results.ratings?.map(({ summary }) => (summary.good + summary.bad === 0 ? Number.NaN : summary.csat / 100)) ?? [];
  // Assisted chats count as transferred: 10 of 40 gives a share of 0.25.
  const [share, previousShare] = [getShare(assisted, total), getShare(previousAssisted, previousTotal)];
  return {
    aiAgentTotalChats: results.totals,
    aiAgentResolvedChats: results.resolved,
    aiAgentTotalChatsResult: {
      currentRange: total,
      compareRange: previousTotal,
      differenceValue: total - previousTotal,
    },
    aiResolutionRate: getAiResolutionRate({
      currentRangeAiResolvedChats: resolved,
      compareRangeAiResolvedChats: previousResolved,
      currentRangeTotalChats: total,
      compareRangeTotalChats: previousTotal,
    }),
    aiAgentCsatScore: {
      currentRangeCsat: csat,
      compareRangeCsat: previousCsat,
      differenceValue: getPointsDifference(csat, previousCsat) || 0,
    },
    transferredChats: {
      currentRange: share,
      compareRange: previousShare,
      differenceValue: getPointsDifference(share, previousShare),
    },
  };
}

/** The AI agent figures of a range and of the range before it. Never throws: the page decides about `error`. */
export function useAiAgentQueriesData(
  from: Temporal.PlainDate,
  to: Temporal.PlainDate,
  timezone: string,
  filters?: ReportConditions,
) {
  // Dates and filters are compared by reference, so a caller that creates them anew on each render
  // has the queries rebuilt each time.
  const queries = useMemo(() => buildAiResolutionQueries(from, to, timezone, filters), [from, to, timezone, filters]);
  const totals = useTotalChatsQuery(queries.aiAgentTotalChatsQueries, KEEP_PREVIOUS);
  const assisted = useTotalChatsQuery(queries.aiAgentAssistedTotalChatsQueries, KEEP_PREVIOUS);
  const resolved = useTotalChatsQuery(queries.aiAgentResolutionQueries, KEEP_PREVIOUS);
  const ratings = chatRatingsQuery.useQuery(queries.chatRatingsQueries, null, KEEP_PREVIOUS);
  const figures = useMemo(
    () =>
      getAiAgentFigures({
        totals: totals.data,
        resolved: resolved.data,
        assisted: assisted.data,
        ratings: ratings.data?.responses,
      }),
    [totals.data, resolved.data, assisted.data, ratings.data],
  );
  // The order matters for `error`: when several queries fail, the first one in this list is
  // reported.
  const all = [totals, assisted, resolved, ratings];
  return {
    ...figures,
    isPending: all.some(({ isPending }) => isPending),
    isError: all.some(({ isError }) => isError),
    isFetching: all.some(({ isFetching }) => isFetching),
    error: all.find(({ error }) => error)?.error ?? undefined,
    dataUpdatedAt: totals.dataUpdatedAt,
    // Fetches all four again, including those that succeeded, so the figures are renewed together.
    refetch: () => Promise.all(all.map(({ refetch }) => refetch())),
  };
}
