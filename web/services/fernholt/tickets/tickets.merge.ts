import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { setTicket } from "./ticket-cache";
import { invalidateTicket, refetchTicket } from "./tickets.get";
import { ticketsClient } from "./tickets.instance";
import type { Ticket } from "./tickets.types";

interface Merge {
  ticketID: string;
  childTicketID: string;
}

/** The service refuses a ticket that is merged already, be it by a colleague or by an unanswered attempt. */
async function addChildTicket({ ticketID, childTicketID }: Merge): Promise<Ticket> {
  try {
    return await unwrap(ticketsClient().addChildTicket(ticketID, { childTicketID }));
  } catch (error) {
    const ticket = await refetchTicket(ticketID).catch(noop);
    if (ticket?.childTickets.some(({ ID }) => ID === childTicketID)) return ticket;
    throw error;
  }
}

/** Merges the child into the ticket, which closes the child. It can't be undone. */
export const useAddChildTicket = createMutationHook({
  mutationFn: addChildTicket,
  onSuccess(ticket, { childTicketID }) {
    setTicket(ticket);
    // The customer's recent conversations show it without reading it.
    refetchTicket(childTicketID).catch(() => invalidateTicket(childTicketID));
  },
});
