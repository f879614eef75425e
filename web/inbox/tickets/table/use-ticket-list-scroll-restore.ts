import { useRef, useState } from "react";
import { useLocation } from "react-router";
import type { TableVirtuosoHandle } from "react-virtuoso";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** The list scrolls a few frames after it has mounted, and gives up when its rows take longer. */
function scrollOnceTallEnough(scroller: HTMLElement, top: number): () => void {
  const stop = sharedResizeObserver.observe(scroller.querySelector("table"), () => {
    if (scroller.scrollHeight - scroller.clientHeight >= top) scroller.scrollTop = top;
  });
  scroller.addEventListener("scroll", stop, { once: true });
  return stop;
}

/** Restores the table's position on coming back from a ticket. Any other URL starts at the top. */
export function useTicketListScrollRestore() {
  const { pathname, search } = useLocation();
  const listKey = pathname + search;
  const listRef = useRef<TableVirtuosoHandle>(null);
  const [restored, setRestored] = useState(() => useInboxTicketsStore.getState().lastTicketListScroll);
  if (restored && restored.pathname !== listKey) setRestored(null);

  const stopScrolling = useRef<() => void>(undefined);
  function scrollerRef(scroller: HTMLElement | Window | null): void {
    stopScrolling.current?.();
    stopScrolling.current =
      restored && scroller instanceof HTMLElement
        ? scrollOnceTallEnough(scroller, restored.snapshot.scrollTop)
        : undefined;
  }

  function onIsScrolling(isScrolling: boolean): void {
    if (isScrolling) return;
    const { setLastTicketListScroll } = useInboxTicketsStore.getState();
    listRef.current?.getState((snapshot) => setLastTicketListScroll({ pathname: listKey, snapshot }));
  }
  return { listRef, listKey, restoreStateFrom: restored?.snapshot, scrollerRef, onIsScrolling };
}
