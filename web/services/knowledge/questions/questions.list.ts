/*
 * Reads knowledge gaps in pages and keeps each question in a cache entry of its own, while the
 * pages hold only ids. A changed question therefore needs one write, however many lists name it.
 * The infinite query and the count both go through `fetchPage`, and both keys begin with the
 * agent's list key, which lets `invalidateQuestionsLists` reach them together.
 */
import { infiniteQueryOptions, queryOptions } from "@tanstack/react-query";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { cacheResponse } from "@/foundation/query/cache-writes";
import { refreshQueries } from "@/foundation/query/single-query";
import { KNOWLEDGE_FRESHNESS } from "../knowledge-freshness";
import { questionQuery } from "./questions.get";
import { questionsClient } from "./questions.instance";
import { questionsKeys } from "./questions.keys";
import type { KnowledgeGapStatus, QuestionsListParams, SortOrder } from "./questions.types";

export const DEFAULT_SORT_ORDER: SortOrder = "desc";

/**
 * The given parameters come last and win over the defaults. Leave one out to get its default, as
 * an explicit undefined would replace it.
 */
const withDefaults = (params: QuestionsListParams): Required<QuestionsListParams> => ({
  sortOrder: DEFAULT_SORT_ORDER,
  pageSize: 20,
  includeTotal: true,
  ...params,
});

const fetchPage = (params: Required<QuestionsListParams>, page: number) =>
  cacheResponse(
    unwrap(
      questionsClient().list({
        filters: { ai_agent_id: params.aiAgentId, status: params.status, include_total: params.includeTotal },
        pagination: { page, page_size: params.pageSize },
        sort_order: params.sortOrder,
      }),
    ),
    ({ items, pagination, sort }) => {
      // The records are stored before the ids are returned, so that whoever looks up an id of the
      // page finds its question.
      for (const question of items) questionQuery.set(question.id, question);
      return { ids: items.map(({ id }) => id), pagination, sort };
    },
  );

/** The knowledge gaps of an AI agent that have one status, as pages of ids. */
export function questionsInfiniteQueryOptions(listParams: QuestionsListParams) {
  // The defaults are filled in before the key is built, so a call without an order and one with
  // "desc" share a cache entry.
  const params = withDefaults(listParams);
  return infiniteQueryOptions({
    queryKey: questionsKeys.infinite(params),
    queryFn: ({ pageParam }) => fetchPage(params, pageParam),
    ...KNOWLEDGE_FRESHNESS,
    initialPageParam: 1,
    // Page 1 with `has_next` leads to page 2; undefined tells the query that no page follows.
    getNextPageParam: ({ pagination }) => (pagination.has_next ? pagination.page + 1 : undefined),
    getPreviousPageParam: ({ pagination }) => (pagination.has_previous ? pagination.page - 1 : undefined),
  });
}

/** How many knowledge gaps of an AI agent have one status. */
export const questionsCountQueryOptions = (aiAgentId: string, status: KnowledgeGapStatus) =>
  queryOptions({
    queryKey: [...questionsKeys.list(aiAgentId), "count", status],
    // One question per page is enough, since only `total` is used, and that counts the whole list.
    // A response without a total counts as 0.
    queryFn: async () => (await fetchPage(withDefaults({ aiAgentId, status, pageSize: 1 }), 1)).pagination.total ?? 0,
    ...KNOWLEDGE_FRESHNESS,
  });

/** Invalidates every list and count of an AI agent, however it is sorted. */
export const invalidateQuestionsLists = (aiAgentId: string): Promise<void> =>
  refreshQueries({ queryKey: questionsKeys.list(aiAgentId) }).catch(noop);
