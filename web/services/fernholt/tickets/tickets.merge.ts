import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { setTicket } from "./ticket-cache";
import { invalidateTicket } from "./tickets.get";
import { ticketsClient } from "./tickets.instance";

/** Merges the child into the ticket, which closes the child. It can't be undone. */
export const useAddChildTicket = createMutationHook({
  mutationFn: ({ ticketID, childTicketID }: { ticketID: string; childTicketID: string }) =>
    unwrap(ticketsClient().addChildTicket(ticketID, { childTicketID })),
  onSuccess(ticket, { childTicketID }) {
    setTicket(ticket);
    void invalidateTicket(childTicketID);
  },
});
