import { type RefObject, useCallback, useEffect, useRef } from "react";
import { findScrollAnchor, holdScrollAnchor, type ScrollAnchor } from "@/design-system/measurement/scroll-anchor";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

/** Fractional heights keep the offset from ever reaching the exact end. */
const END_TOLERANCE = 4;

export const getDistanceToEnd = ({ scrollHeight, scrollTop, clientHeight }: Element): number =>
  scrollHeight - scrollTop - clientHeight;

/**
 * Returns a function that scrolls the container to its end. The container then stays there while images load, events
 * arrive or the composer grows, until the reader scrolls up or unfolds something. From then on, what they read stays in
 * its place.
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
    let lastHeight = container.scrollHeight;
    let anchor: ScrollAnchor | undefined;
    // Safari doesn't keep the place by itself when an image loads further up.
    const needsAnchor = !CSS.supports("overflow-anchor", "auto");
    const remember = () => {
      lastHeight = container.scrollHeight;
      anchor = needsAnchor && !following.current ? findScrollAnchor(container) : undefined;
    };
    const listening = new AbortController();
    const options = { signal: listening.signal, passive: true };
    const onScroll = () => {
      if (getDistanceToEnd(container) <= END_TOLERANCE) following.current = "instant";
      else if (container.scrollTop < lastTop) following.current = null;
      // After a change in the same frame, the observer comes next, on top of this scroll.
      if (anchor && container.scrollHeight !== lastHeight) anchor.top -= container.scrollTop - lastTop;
      else remember();
      lastTop = container.scrollTop;
    };
    const onClick = ({ target }: Event) => {
      if (target instanceof Element && target.closest("button[aria-expanded]")) following.current = null;
    };
    container.addEventListener("scroll", onScroll, options);
    container.addEventListener("click", onClick, options);
    const observer = new ResizeObserver(() => {
      if (following.current) container.scrollTo({ top: container.scrollHeight, behavior: following.current });
      else if (anchor?.element.isConnected) holdScrollAnchor(container, anchor);
      remember();
    });
    for (const element of [container, ...container.children]) observer.observe(element);
    return () => {
      listening.abort();
      observer.disconnect();
    };
  }, [containerRef]);

  return scrollToEnd;
}
