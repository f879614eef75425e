/*
 * Offers the bulk ticket operations as mutation hooks that bring the cache in line afterwards. The
 * requests go out one by one through `runForEachTicket`, which puts failures of single tickets
 * into its outcome. So `onSuccess` also runs after a partial failure, and handles just the tickets
 * that succeeded.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import type { TicketSilo } from "../fernholt-api.types";
import { setTicket } from "./ticket-cache";
import { type BulkProgress, bulkDelete, bulkMoveToSilo, bulkUpdate, runForEachTicket } from "./tickets.bulk";
import { removeDeletedTicket } from "./tickets.delete";
import { ticketsClient } from "./tickets.instance";
import { refreshTicketLists, removeTicketFromLists } from "./tickets.list";
import type { TicketChanges } from "./tickets.types";

interface BulkRequest {
  ticketIDs: string[];
  onProgress?: BulkProgress;
}

interface BulkChange extends BulkRequest {
  /** False when the caller has more to do, and refreshes the lists itself. */
  invalidateLists?: boolean;
}

export const useBulkDeleteTickets = createMutationHook({
  mutationFn: ({ ticketIDs, onProgress }: BulkRequest) => bulkDelete(ticketIDs, onProgress),
  onSuccess({ deletedTicketIDs }) {
    for (const id of deletedTicketIDs) removeDeletedTicket(id);
    return refreshTicketLists();
  },
});

export const useBulkMoveTicketsToSilo = createMutationHook({
  mutationFn: ({ ticketIDs, silo, onProgress }: BulkRequest & { silo: TicketSilo }) =>
    bulkMoveToSilo(ticketIDs, silo, onProgress),
  onSuccess({ movedTickets }) {
    for (const ticket of movedTickets) {
      // The moved ticket stays cached in its new state, and only its ID leaves the lists. The
      // refetch below can bring it back to a list where it still belongs.
      setTicket(ticket);
      removeTicketFromLists(ticket.ID);
    }
    return refreshTicketLists();
  },
});

export const useBulkUpdateTickets = createMutationHook({
  mutationFn: ({ ticketIDs, data, onProgress }: BulkChange & { data: TicketChanges }) =>
    bulkUpdate(ticketIDs, data, onProgress),
  onSuccess({ updatedTickets }, { invalidateLists = true }) {
    for (const ticket of updatedTickets) setTicket(ticket);
    return invalidateLists && refreshTicketLists();
  },
});

export const useBulkAddTicketTags = createMutationHook({
  async mutationFn({ ticketIDs, tagIDs, onProgress }: BulkChange & { tagIDs: string[] }) {
    // Each response is cached inside the send function, so a ticket shows its tags while later
    // ones still wait. The first progress call, with 0 done, is held back: for three tickets the
    // caller hears 1, 2 and 3. `errorDetails` is absent when nothing failed, hence the default.
    const { errorDetails = [] } = await runForEachTicket(
      ticketIDs,
      async (id) => setTicket(await unwrap(ticketsClient().addTag(id, { tagIDs }))),
      (done, total) => done > 0 && onProgress?.(done, total),
    );
    return { failedTicketIDs: errorDetails.map(({ ticketID }) => ticketID) };
  },
  onSuccess: (_, { invalidateLists = true }) => invalidateLists && refreshTicketLists(),
});
