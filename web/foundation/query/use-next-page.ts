import type { UseInfiniteQueryResult } from "@tanstack/react-query";
import { useCallback, useEffect, useRef } from "react";

type Paging = Pick<UseInfiniteQueryResult, "hasNextPage" | "isFetching" | "isFetchNextPageError" | "fetchNextPage">;

/**
 * Returns a function that fetches the next page: to be called when the end of the list is reached, or to try again.
 * A list reports its end only once for the same rows. So if there is no next page yet, or a refetch is in progress or
 * cancels the request, the page is fetched as soon as that has changed.
 */
export function useNextPage(
  { hasNextPage, isFetching, isFetchNextPageError, fetchNextPage }: Paging,
  rowCount: number,
): () => void {
  const endReachedAt = useRef<number>(undefined);
  const fetchNext = useCallback(() => {
    endReachedAt.current = rowCount;
    if (hasNextPage && !isFetching) void fetchNextPage();
  }, [hasNextPage, isFetching, fetchNextPage, rowCount]);
  useEffect(() => {
    if (endReachedAt.current !== rowCount) endReachedAt.current = undefined;
    else if (!isFetchNextPageError) fetchNext();
  }, [fetchNext, rowCount, isFetchNextPageError]);
  return fetchNext;
}
