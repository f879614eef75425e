import { useEffect } from "react";
import { useLocation } from "react-router";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { getTicketViewOfPath, isSystemTicketView, isTicketSearchPath } from "./ticket-list-path";

/** Remembers the last ticket list, and each system view's filters for this tab. */
export function useTicketPathMemory(): void {
  const { pathname, search } = useLocation();
  useEffect(() => {
    const view = getTicketViewOfPath(pathname);
    if (view === undefined) return;
    useInboxNavigationStore.getState().setLastTicketPathname(pathname + search);
    if (isSystemTicketView(view) && !isTicketSearchPath(pathname)) {
      useInboxTicketsStore.getState().setViewSessionFilters(view, search);
    }
  }, [pathname, search]);
}
