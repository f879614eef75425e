/*
 * Deletes tickets and clears them from the lists and the cache. `deletedHere` links the two steps:
 * `deleteTicket` marks the ID before its request, and `removeDeletedTicket` takes the mark away,
 * notifying the ticket's screen only if there was none.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeCachedTicket } from "./ticket-cache";
import { ticketsClient } from "./tickets.instance";
import { refreshFollowedPage, removeTicketFromLists } from "./tickets.list";

/** These still await their push. The dialog that deletes them leaves their screen itself. */
const deletedHere = new Set<string>();

export async function deleteTicket(id: string): Promise<void> {
  deletedHere.add(id);
  try {
    await unwrapDeletion(ticketsClient().delete(id));
  } catch (error) {
    // If the mark is gone, the removal ran during the request. The ticket then counts as deleted,
    // and the error is dropped.
    const wasPushed = !deletedHere.delete(id);
    if (!wasPushed) throw error;
  }
}

export function removeDeletedTicket(id: string): void {
  removeTicketFromLists(id);
  removeCachedTicket(id, { notify: !deletedHere.delete(id) });
  refreshFollowedPage();
}

export const useDeleteTicket = createMutationHook({
  mutationFn: ({ ticketID }: { ticketID: string }) => deleteTicket(ticketID),
  onSuccess: (_, { ticketID }) => removeDeletedTicket(ticketID),
});
