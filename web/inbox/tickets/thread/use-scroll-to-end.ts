import { type RefObject, useCallback, useEffect, useRef } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

/** Fractional heights keep the offset from ever reaching the exact end. */
const END_TOLERANCE = 4;

export const getDistanceToEnd = ({ scrollHeight, scrollTop, clientHeight }: Element): number =>
  scrollHeight - scrollTop - clientHeight;

/**
 * Returns a function that scrolls the container to its end. The container then stays there while images load, events
 * arrive or the composer grows, until the reader scrolls up or unfolds something.
 */
export function useScrollToEnd(containerRef: RefObject<HTMLElement | null>) {
  /** How to follow the end; null while the reader is elsewhere. */
  const following = useRef<ScrollBehavior | null>(null);

  const scrollToEnd = useCallback(
    (behavior: ScrollBehavior = "smooth") => {
      const container = containerRef.current;
      if (!container) return;
      const isInstant = getDistanceToEnd(container) <= END_TOLERANCE || prefersReducedMotion();
      following.current = isInstant ? "instant" : behavior;
      container.scrollTo({ top: container.scrollHeight, behavior: following.current });
    },
    [containerRef],
  );

  useEffect(() => {
    const container = containerRef.current;
    if (!container) return;
    let lastTop = container.scrollTop;
    const listening = new AbortController();
    const options = { signal: listening.signal, passive: true };
    const onScroll = () => {
      if (getDistanceToEnd(container) <= END_TOLERANCE) following.current = "instant";
      else if (container.scrollTop < lastTop) following.current = null;
      lastTop = container.scrollTop;
    };
    const onClick = ({ target }: Event) => {
      if (target instanceof Element && target.closest("button[aria-expanded]")) following.current = null;
    };
    container.addEventListener("scroll", onScroll, options);
    container.addEventListener("click", onClick, options);
    const observer = new ResizeObserver(() => {
      if (following.current) container.scrollTo({ top: container.scrollHeight, behavior: following.current });
    });
    for (const element of [container, ...container.children]) observer.observe(element);
    return () => {
      listening.abort();
      observer.disconnect();
    };
  }, [containerRef]);

  return scrollToEnd;
}
