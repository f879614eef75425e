/*
 * Feeds socket pushes about tickets, view counters and agent presence into the ticket cache, the
 * followed list and the inbox store. The handlers are registered as a side effect of loading the
 * module. A pushed ticket goes to the cache first and to the list only if the push concerns the
 * list being followed. Counts arrive under a subscription ID, which the response handler has
 * stored beside the ID of the request.
 */
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import type { TicketCounter, TicketPresenceNotice } from "../help-desk.types";
import { onTicketPush } from "../socket/ticket-pushes";
import type { TicketPushMessage } from "../socket/ticket-socket.types";
import { getCachedTicket, setTicket } from "./ticket-cache";
import { removeDeletedTicket } from "./tickets.delete";
import { concernsFollowedList, placeInFollowedList, refreshFollowedPage, removeTicketFromLists } from "./tickets.list";
import type { Ticket } from "./tickets.types";

function storePushedTicket(ticket: Ticket, { action, filteredByRequestIDs }: TicketPushMessage): void {
  // Read before `setTicket` replaces it, since the list placement compares the new ticket with
  // this earlier copy.
  const previous = getCachedTicket(ticket.ID);
  setTicket(ticket);
  if (!concernsFollowedList(filteredByRequestIDs)) return;
  placeInFollowedList(ticket, previous, action === "create");
  const { pinnedDelistedTicketId, setPinnedDelistedTicketId } = useInboxTicketsStore.getState();
  // The ticket has just been placed in the list again, so it no longer needs the pin that kept it
  // there.
  if (pinnedDelistedTicketId === ticket.ID) setPinnedDelistedTicketId(null);
}

/** The ticket that the agent is reading stays listed until they leave it. */
function delistTicket(id: string): void {
  const { currentlyDisplayedTicketId, setPinnedDelistedTicketId } = useInboxTicketsStore.getState();
  if (id === currentlyDisplayedTicketId) setPinnedDelistedTicketId(id);
  else removeTicketFromLists(id);
  refreshFollowedPage();
}

onTicketPush("tickets", (push) => {
  const { action, payload: { ID, doc } = {} } = push;
  // A create or update without a `doc`, like a delete or delist without an ID, falls through to
  // the warning and changes nothing.
  if ((action === "create" || action === "update") && doc) storePushedTicket(doc as Ticket, push);
  else if (action === "delete" && ID) removeDeletedTicket(ID);
  else if (action === "delist" && ID) {
    if (concernsFollowedList(push.filteredByRequestIDs)) delistTicket(ID);
  } else console.warn("Unhandled ticket push action:", push);
});

onTicketPush("sources", ({ payload: { ID, doc } = {} }) => {
  if (ID && doc) useInboxTicketsStore.getState().setTicketListCounter(ID, (doc as TicketCounter).count);
});

onTicketPush("agentActions", ({ payload: { ID, doc } = {} }) => {
  if (!ID || !doc) return;
  const { agentID, event } = doc as TicketPresenceNotice;
  useInboxTicketsStore.getState().handleTicketPresenceEvent(ID, agentID, event);
});

/** The response to a counter subscription says under which ID the view's counts will be pushed. */
export function handleFernholtResponse({ target, action, requestID, payload }: TicketPushMessage): void {
  if (target === "sources" && action === "subscribe" && requestID && payload?.ID) {
    useInboxTicketsStore.getState().setTicketListCounterSubscription(requestID, payload.ID);
  }
}
