import { isEqual } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketViewChanges, viewsClient } from "./views.instance";
import { ticketViews } from "./views.list";

const createView = createListedOnce(ticketViews.list, {
  create: (view: TicketViewChanges) => unwrap(viewsClient().create(view)),
  isRequested: (made, { name, filters }) => made.name === name && isEqual(made.filters, filters),
  update: ({ ID }, view) => unwrap(viewsClient().update(ID, view)),
});

export const useCreateView = createMutationHook({
  mutationFn: ({ create }: { create: TicketViewChanges }, attempt) => createView(create, attempt),
  onSuccess: ticketViews.add,
});

export const useUpdateView = createMutationHook({
  mutationFn: ({ viewID, update }: { viewID: string; update: Partial<TicketViewChanges> }) =>
    unwrap(viewsClient().update(viewID, update)),
  onSuccess: (view) => ticketViews.set(view.ID, view),
});

export const useDeleteView = createMutationHook({
  mutationFn: ({ viewID }: { viewID: string }) => unwrapDeletion(viewsClient().delete(viewID)),
  onSuccess: (_, { viewID }) => ticketViews.remove(viewID),
});
