import { useRef, useState } from "react";
import { useLocation } from "react-router";
import type { TableVirtuosoHandle } from "react-virtuoso";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** Restores the table's position on coming back from a ticket. Any other URL starts at the top. */
export function useTicketListScrollRestore() {
  const { pathname, search } = useLocation();
  const listKey = pathname + search;
  const listRef = useRef<TableVirtuosoHandle>(null);
  const [restored, setRestored] = useState(() => useInboxTicketsStore.getState().lastTicketListScroll);
  if (restored && restored.pathname !== listKey) setRestored(null);

  function onIsScrolling(isScrolling: boolean): void {
    if (isScrolling) return;
    const { setLastTicketListScroll } = useInboxTicketsStore.getState();
    listRef.current?.getState((snapshot) => setLastTicketListScroll({ pathname: listKey, snapshot }));
  }
  return { listRef, listKey, restoreStateFrom: restored?.snapshot, onIsScrolling };
}
