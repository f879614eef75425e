/*
 * Creates, updates and deletes ticket views on the server, then writes the outcome to the shared
 * collection from the list module. Create and update store the view that the server returned,
 * while delete has only the ID it was called with.
 */
import { isEqual } from "es-toolkit";
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import type { TicketFilters } from "../tickets/ticket-filters.types";
import { type TicketViewChanges, viewsClient } from "./views.instance";
import { ticketViews } from "./views.list";

const createView = createListedOnce(ticketViews.list, {
  create: (view: TicketViewChanges) => unwrap(viewsClient().create(view)),
  // Tells whether a listed view is the one being created. Filters are compared by value, so the
  // same name with different filters does not match.
  isRequested: (made, { name, filters }) => made.name === name && isEqual(made.filters, filters),
  update: ({ ID }, view) => unwrap(viewsClient().update(ID, view)),
});

export const useCreateView = createMutationHook({
  mutationFn: ({ create }: { create: TicketViewChanges }, attempt) => createView(create, attempt),
  onSuccess: ticketViews.add,
});

/** The filters of an open list after somebody has saved others in its view: what the agent has changed stays. */
export const followViewFilters: (
  before: TicketFilters,
  onScreen: TicketFilters,
  saved: TicketFilters,
) => TicketFilters = rebaseEdits;

interface ViewUpdate {
  viewID: string;
  update: Partial<TicketViewChanges>;
  opened?: Partial<TicketViewChanges>;
}

export const useUpdateView = createMutationHook({
  // The edits are rebased on the record before sending, so the request carries the result of the
  // rebase and not the raw update. It waits for that step, and a failure there means no request is
  // sent.
  mutationFn: async ({ viewID, update, opened }: ViewUpdate) =>
    unwrap(viewsClient().update(viewID, await ticketViews.record.rebase(viewID, update, opened))),
  onSuccess: (view) => ticketViews.set(view.ID, view),
});

export const useDeleteView = createMutationHook({
  mutationFn: ({ viewID }: { viewID: string }) => unwrapDeletion(viewsClient().delete(viewID)),
  onSuccess: (_, { viewID }) => ticketViews.remove(viewID),
});
