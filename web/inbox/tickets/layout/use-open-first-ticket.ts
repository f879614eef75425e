/*
 * Keeps the middle column filled by means of two effects that share the store's session state. One
 * records the open ticket under its view; the other reads that record when no ticket is open and
 * navigates to it.
 */
import { useEffect } from "react";
import { silence } from "@/design-system/focus/typing";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { useRouterState } from "@/routing/use-router-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useIsNarrowWindow } from "../../narrow/use-narrow-layout";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";

/** Fills the empty middle column with the ticket that was last open in the view, or else with the first one. */
export function useOpenFirstTicket(ids: readonly string[]): void {
  const ticketID = useOpenTicketId();
  const { viewParam } = useTicketView();
  const { navigateToTicketDetails } = useTicketNavigation();
  const isNarrow = useIsNarrowWindow();
  const isLeaving = useIsLeaving();
  // Waiting for an idle router keeps this from overriding a navigation under way. A narrow window
  // opens nothing by itself.
  const canOpen = useRouterState(({ navigation }) => !ticketID && !isNarrow && navigation.state === "idle");
  const pinnedId = useInboxTicketsStore((state) => state.pinnedDelistedTicketId);

  useEffect(() => {
    if (ticketID) useInboxTicketsStore.getState().setViewSessionOpenedTicketId(viewParam, ticketID);
  }, [ticketID, viewParam]);

  useEffect(() => {
    if (!canOpen || isLeaving()) return;
    const lastId = useInboxTicketsStore.getState().viewSessionState[viewParam]?.openedTicketId;
    // The pinned ticket no longer matches the list and is due to be removed.
    const candidates = ids.filter((id) => id !== pinnedId);
    // With candidates a, b and c and b opened last, b opens; once b has gone, a does.
    const id = candidates.find((candidate) => candidate === lastId) ?? candidates[0];
    if (!id) return;
    silence();
    // Replacing the entry keeps the back button from returning to the address without a ticket,
    // which would open one again.
    navigateToTicketDetails(id, { view: viewParam, preserveParams: true, replace: true });
  }, [ids, pinnedId, viewParam, canOpen, isLeaving, navigateToTicketDetails]);
}
