import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeCachedTicket } from "./ticket-cache";
import { ticketsClient } from "./tickets.instance";
import { refreshFollowedPage, removeTicketFromLists } from "./tickets.list";

export function removeDeletedTicket(id: string): void {
  removeTicketFromLists(id);
  removeCachedTicket(id);
  refreshFollowedPage();
}

export const useDeleteTicket = createMutationHook({
  mutationFn: ({ ticketID }: { ticketID: string }) => unwrap(ticketsClient().delete(ticketID)),
  onSuccess: (_, { ticketID }) => removeDeletedTicket(ticketID),
});
