import { useEffect } from "react";
import { removeTicketFromInfiniteLists } from "@/services/fernholt/tickets/tickets.list";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

const UNPIN_DELAY = 700;

/** Keeps a ticket that no longer matches the list in it while it is open, and removes it shortly after it is left. */
export function useDisplayedTicketPin(ticketID: string | undefined): void {
  const pinnedId = useInboxTicketsStore((state) => state.pinnedDelistedTicketId);

  useEffect(() => useInboxTicketsStore.getState().setCurrentlyDisplayedTicketId(ticketID ?? null), [ticketID]);
  useEffect(() => () => useInboxTicketsStore.getState().setCurrentlyDisplayedTicketId(null), []);

  useEffect(() => {
    if (!pinnedId || pinnedId === ticketID) return;
    const unpin = () => {
      removeTicketFromInfiniteLists(pinnedId);
      const store = useInboxTicketsStore.getState();
      if (store.pinnedDelistedTicketId === pinnedId) store.setPinnedDelistedTicketId(null);
    };
    const timer = setTimeout(unpin, UNPIN_DELAY);
    // When the open ticket is delisted too and takes over the pin, the earlier one must still go.
    const unsubscribe = useInboxTicketsStore.subscribe(({ pinnedDelistedTicketId: next }) => {
      if (next && next !== pinnedId) unpin();
    });
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [pinnedId, ticketID]);
}
