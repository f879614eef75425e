import { useCallback, useMemo } from "react";
import { getListedThreadIds, getThreadsRequest, useThreadList } from "@/services/agent-chat/threads/thread-lists";

const NO_THREADS: string[] = [];

/** The loaded threads of a chat, oldest first; older ones come by pages. */
export function useChatThreads(chatId: string) {
  const { data, fetchNextPage, isLoading, isError, isRefetching, refetch, ...next } = useThreadList(
    getThreadsRequest(chatId),
  );
  const threadsIds = useMemo(() => (data ? getListedThreadIds(data).reverse() : NO_THREADS), [data]);
  const fetchMoreHistory = useCallback(() => fetchNextPage({ cancelRefetch: false }), [fetchNextPage]);
  return {
    threadsIds,
    hasMoreHistory: next.hasNextPage,
    hasHistoryFailed: next.isFetchNextPageError,
    fetchMoreHistory,
    isFetchingMoreHistory: next.isFetchingNextPage,
    isLoading,
    isError,
    isRefetching,
    refetch,
  };
}
