/*
 * Joins the paged ids of an agent's knowledge gaps with the cached questions and maps them to
 * rows. The infinite query supplies the ids and `fetchPage` has stored the records, so a question
 * that is updated in the cache changes its row without another read of the list.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { isEqual } from "es-toolkit";
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useNextPage } from "@/foundation/query/use-next-page";
import { mapQuestion } from "./knowledge-gaps";
import { questionsKeys } from "./questions.keys";
import { DEFAULT_SORT_ORDER, questionsInfiniteQueryOptions } from "./questions.list";
import type { KnowledgeGapStatus, QuestionRecord, SortOrder } from "./questions.types";

/** The knowledge gaps of an AI agent. Another status or order keeps the rows until its first page arrives. */
export function useMissingAnswersList(
  aiAgentId: string,
  status: KnowledgeGapStatus,
  sortOrder: SortOrder = DEFAULT_SORT_ORDER,
) {
  const agentKey = questionsKeys.list(aiAgentId);
  const query = useInfiniteQuery({
    ...questionsInfiniteQueryOptions({ aiAgentId, status, sortOrder }),
    enabled: aiAgentId !== "",
    // Compares the keys up to and including the agent's id. If only the status or the order
    // differs, the old rows stay; those of another agent are dropped, as they would be shown under
    // the wrong one.
    placeholderData: (previous, previousQuery) =>
      isEqual(previousQuery?.queryKey.slice(0, agentKey.length), agentKey) ? previous : undefined,
  });
  const { data, isLoading, isError, isFetchingNextPage, isFetchNextPageError, isFetching } = query;
  // Memoized, so that the lookup below gets the same array until the data changes. It is undefined
  // until there is a page.
  const ids = useMemo(() => data?.pages.flatMap((page) => page.ids), [data]);
  const questions = useCachedEntities<QuestionRecord>(ids, questionsKeys.get);
  const items = useMemo(() => questions.map(mapQuestion), [questions]);
  const fetchNextPage = useNextPage(query, items.length);
  return {
    items,
    isLoading,
    isError,
    error: query.error,
    isFetching,
    isFetchingNextPage,
    isFetchNextPageError,
    fetchNextPage,
    refetch: () => void query.refetch(),
  };
}
