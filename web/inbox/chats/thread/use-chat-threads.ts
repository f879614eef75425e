/*
 * Turns the paged thread list of a chat into ids in display order, along with the state needed to
 * load older pages.
 */
import { useMemo } from "react";
import { useNextPage } from "@/foundation/query/use-next-page";
import { getListedThreadIds, getThreadsRequest, useThreadList } from "@/services/agent-chat/threads/thread-lists";

/**
 * One shared array keeps the reference stable while there is no data.
 */
const NO_THREADS: string[] = [];

/** The loaded threads of a chat, oldest first; older ones come by pages. */
export function useChatThreads(chatId: string) {
  const query = useThreadList(getThreadsRequest(chatId));
  const { data, isLoading, isError, isRefetching, refetch } = query;
  // The list comes newest first. Reversing works in place, so getListedThreadIds has to return a
  // fresh array.
  const threadsIds = useMemo(() => (data ? getListedThreadIds(data).reverse() : NO_THREADS), [data]);
  return {
    threadsIds,
    hasMoreHistory: query.hasNextPage,
    hasHistoryFailed: query.isFetchNextPageError,
    fetchMoreHistory: useNextPage(query, threadsIds.length),
    isFetchingMoreHistory: query.isFetchingNextPage,
    isLoading,
    isError,
    isRefetching,
    refetch,
  };
}
