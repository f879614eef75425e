import { findScrollAnchor, holdScrollAnchor, type ScrollAnchor } from "@/design-system/measurement/scroll-anchor";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";

/** Older events are requested this many pixels before the top, so they are loaded by the time it is reached. */
const TOP_MARGIN = 800;
const BOTTOM_MARGIN = 40;
/** Elements with this attribute anchor the scroll position while content changes above them. */
const ANCHORS = "[data-feed-anchor]";

export interface FeedScrollHandlers {
  onIsScrolledToBottomChanged: (isOnBottom: boolean) => void;
  /** Called near the oldest event, or when the feed doesn't fill its viewport. May be called repeatedly. */
  onHistoryNeeded: () => void;
}

export interface FeedScroll {
  scrollToTop: () => void;
  /** Scrolls to the newest event and stays there. */
  scrollToBottom: () => void;
  needsHistory: () => boolean;
  stop: () => void;
}

/**
 * Manages the feed's scroll position: pinned to the newest event until the user scrolls up, then anchored to the event
 * they are reading.
 */
export function createFeedScroll(
  container: HTMLElement,
  content: HTMLElement,
  { startsOnTop, handlers }: { startsOnTop: boolean; handlers: FeedScrollHandlers },
): FeedScroll {
  let isFollowing = !startsOnTop;
  let isOnBottom = true;
  let isGliding = false;
  let lastTop = 0;
  let lastHeight = 0;
  let anchor: ScrollAnchor | undefined;

  const getLowest = () => container.scrollHeight - container.clientHeight;
  const isNearBottom = () => getLowest() - container.scrollTop <= BOTTOM_MARGIN;

  function remember(): void {
    lastTop = container.scrollTop;
    lastHeight = container.scrollHeight;
    // An archived chat's summary comes in above the messages, and is to be seen first.
    const isAtStart = startsOnTop && lastTop === 0;
    anchor = isFollowing || isAtStart ? undefined : findScrollAnchor(container, ANCHORS);
    const isNowOnBottom = isFollowing || isNearBottom();
    if (isNowOnBottom !== isOnBottom) {
      isOnBottom = isNowOnBottom;
      handlers.onIsScrolledToBottomChanged(isOnBottom);
    }
    if (needsHistory()) handlers.onHistoryNeeded();
  }

  function needsHistory(): boolean {
    // Within the bottom margin the reader couldn't scroll far enough to stop following.
    return getLowest() <= BOTTOM_MARGIN || (!isFollowing && container.scrollTop <= TOP_MARGIN);
  }

  function glideTo(top: number): void {
    const isCalm = prefersReducedMotion();
    const distance = top - container.scrollTop;
    // Skip most of a long distance, or the messages in between would rush by.
    const longest = 2 * container.clientHeight;
    if (Math.abs(distance) > longest) container.scrollTop = top - Math.sign(distance) * longest;
    isGliding = !isCalm;
    container.scrollTo({ top, behavior: isCalm ? "instant" : "smooth" });
  }

  function holdAnchor(): void {
    if (!anchor) return;
    if (anchor.element.isConnected) holdScrollAnchor(container, anchor);
    else container.scrollTop = container.scrollHeight - (lastHeight - lastTop);
  }

  function onResize(): void {
    if (!isFollowing) holdAnchor();
    else if (isGliding) glideTo(getLowest());
    else container.scrollTop = getLowest();
    remember();
  }

  function onScroll(): void {
    const distance = container.scrollTop - lastTop;
    if (distance === 0) return;
    if (container.scrollHeight !== lastHeight) {
      // The content changed in this frame too; the observer adjusts for that next, on top of this scroll.
      lastTop += distance;
      if (anchor) anchor.top -= distance;
      return;
    }
    if (distance < 0) isGliding = false;
    isFollowing = isNearBottom() || (isFollowing && distance > 0);
    remember();
  }

  function onScrollEnd(): void {
    isGliding = false;
  }

  const observer = new ResizeObserver(onResize);
  observer.observe(content);
  observer.observe(container);
  container.addEventListener("scroll", onScroll, { passive: true });
  container.addEventListener("scrollend", onScrollEnd);
  onResize();

  return {
    scrollToTop() {
      isFollowing = false;
      if (container.scrollTop > 0) glideTo(0);
      remember();
    },
    scrollToBottom() {
      isFollowing = true;
      if (getLowest() > container.scrollTop) glideTo(getLowest());
      remember();
    },
    needsHistory,
    stop() {
      observer.disconnect();
      container.removeEventListener("scroll", onScroll);
      container.removeEventListener("scrollend", onScrollEnd);
    },
  };
}
