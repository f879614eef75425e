import type { UseInfiniteQueryResult } from "@tanstack/react-query";
import { useCallback, useEffect, useRef } from "react";

type Paging = Pick<UseInfiniteQueryResult, "hasNextPage" | "isFetching" | "isFetchNextPageError" | "fetchNextPage">;

/**
 * Returns a function that fetches the next page: to be called when the end of the list is reached, or to try again.
 * A list reports its end only once for the same rows. So if there is no next page yet, or a refetch is in progress, the
 * page is fetched as soon as that has changed.
 */
export function useNextPage(
  { hasNextPage, isFetching, isFetchNextPageError, fetchNextPage }: Paging,
  rowCount: number,
): () => void {
  const endReachedAt = useRef<number>(undefined);
  const fetchNext = useCallback(() => {
    const canFetch = hasNextPage && !isFetching;
    endReachedAt.current = canFetch ? undefined : rowCount;
    if (canFetch) void fetchNextPage();
  }, [hasNextPage, isFetching, fetchNextPage, rowCount]);
  useEffect(() => {
    if (endReachedAt.current === rowCount && !isFetchNextPageError) fetchNext();
  }, [fetchNext, rowCount, isFetchNextPageError]);
  return fetchNext;
}
