import { createObservable } from "../../elements/behavior/observable";
import type { ChatScrollSources } from "../../elements/chat-scroll-context";
import { measureIn } from "../../elements/LayerRoots";

const BOTTOM_TOLERANCE = 8;
/** The header stays expanded until the list is scrolled further than this. */
const COLLAPSE_OFFSET = 16;
/** Keeps a row that is scrolled to the top clear of the header. */
const TARGET_MARGIN = 48;

const READER_EVENTS = ["wheel", "touchmove", "pointerdown", "keydown"];
/** How long after such an event a slow page may still scroll for the reader. */
const READER_SCROLL_MS = 1000;

/** Keeps the list at its bottom while the customer is there, and in place while they read further up. */
export function createListScroller(element: HTMLElement, sources: ChatScrollSources) {
  const { isOnBottomSource, isAgentBarExpandedSource, isCollapseOnScrollLocked, streamingAnchorNodeSource } = sources;
  const isScrollableSource = createObservable(false);
  let lastTop = element.scrollTop;
  let lastHeight = element.scrollHeight;

  const maxTop = () => element.scrollHeight - element.clientHeight;
  const isAtBottom = () => maxTop() - element.scrollTop <= BOTTOM_TOLERANCE;
  const topOf = (node: Element) => element.scrollTop + measureIn(element, node).top - TARGET_MARGIN;

  let isChanging = false;
  let readsUntil = 0;
  const followReader = () => {
    readsUntil = performance.now() + READER_SCROLL_MS;
  };

  /** Until the next frame, a scroll may be the browser's own: it moves the list up while its rows are being replaced. */
  function followChanges() {
    isChanging = true;
    requestAnimationFrame(() => {
      isChanging = false;
    });
  }

  function followScroll() {
    const top = element.scrollTop;
    // Content that grows before its resize is reported must not count as scrolling away.
    isOnBottomSource.next(isAtBottom() || (isOnBottomSource.get() && top >= lastTop));
    lastTop = top;
  }

  function handleScroll() {
    if (isChanging && performance.now() > readsUntil) keepOnBottom();
    followScroll();
    if (!isCollapseOnScrollLocked.get()) isAgentBarExpandedSource.next(element.scrollTop <= COLLAPSE_OFFSET);
  }

  function scrollTo(top: number) {
    element.scrollTop = top;
    isOnBottomSource.next(isAtBottom());
    followScroll();
  }

  function scrollToBottom() {
    streamingAnchorNodeSource.next(null);
    scrollTo(maxTop());
  }

  /** A long streamed answer is followed only until its first line reaches the top. */
  function keepOnBottom() {
    if (!isOnBottomSource.get()) return;
    const anchor = streamingAnchorNodeSource.get();
    const limit = anchor?.isConnected ? topOf(anchor) : Number.POSITIVE_INFINITY;
    if (limit < maxTop()) streamingAnchorNodeSource.next(null);
    scrollTo(Math.min(limit, maxTop()));
  }

  return {
    isScrollableSource,
    isScrollOnBottom: isOnBottomSource.get,
    scrollToBottom,
    keepOnBottom,
    setScrollTargetNode(node: HTMLElement) {
      if (isOnBottomSource.get()) scrollTo(topOf(node));
    },
    /** Call after older messages were put above the others. */
    keepPlaceAfterPrepend() {
      if (!isOnBottomSource.get()) scrollTo(lastTop + element.scrollHeight - lastHeight);
    },
    /** Returns a function that stops watching. */
    watch(): () => void {
      const observer = new ResizeObserver(() => {
        keepOnBottom();
        lastHeight = element.scrollHeight;
        isScrollableSource.next(maxTop() > BOTTOM_TOLERANCE);
        if (isAtBottom()) isOnBottomSource.next(true);
      });
      for (const node of [element, ...element.children]) observer.observe(node, { box: "border-box" });
      const mutations = new MutationObserver(followChanges);
      mutations.observe(element, { childList: true, subtree: true });
      const listeners = new AbortController();
      const options = { passive: true, signal: listeners.signal };
      element.addEventListener("scroll", handleScroll, options);
      for (const type of READER_EVENTS) element.addEventListener(type, followReader, options);
      return () => {
        observer.disconnect();
        mutations.disconnect();
        listeners.abort();
      };
    },
  };
}

export type ListScroller = ReturnType<typeof createListScroller>;

/** Returns a function that calls `onSeen` whenever a row is in view inside `root`, and returns how to stop that. */
export function createUnseenTracker(root: Element) {
  return (row: Element, onSeen: () => void) => {
    const observer = new IntersectionObserver((entries) => entries.some((entry) => entry.isIntersecting) && onSeen(), {
      root,
      rootMargin: "0px 0px -16px",
    });
    observer.observe(row);
    return () => observer.disconnect();
  };
}
