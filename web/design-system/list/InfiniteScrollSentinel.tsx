import { type ReactNode, useEffect, useEffectEvent } from "react";
import { useIntersectionObserver } from "../measurement/use-intersection-observer";

interface InfiniteScrollSentinelProps {
  isFetchingNextPage: boolean;
  onLoadMore: () => void;
  /** What scrolls; the window by default. */
  scrollRoot?: Element | null;
  rootMargin?: string;
  /** Shown while a page is being fetched. */
  children?: ReactNode;
}

/** Stands at the end of a list, and loads the next page when it comes near. */
export function InfiniteScrollSentinel({
  isFetchingNextPage,
  onLoadMore,
  scrollRoot = null,
  rootMargin = "300px",
  children,
}: InfiniteScrollSentinelProps) {
  const { ref, isIntersecting } = useIntersectionObserver({ root: scrollRoot, rootMargin });
  const loadMore = useEffectEvent(onLoadMore);
  useEffect(() => {
    if (isIntersecting && !isFetchingNextPage) loadMore();
  }, [isIntersecting, isFetchingNextPage]);
  return (
    <div ref={ref} aria-live="polite" aria-busy={isFetchingNextPage} data-testid="infinite-scroll-sentinel">
      {isFetchingNextPage && children}
    </div>
  );
}
