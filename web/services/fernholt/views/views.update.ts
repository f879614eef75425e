import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketViewChanges, viewsClient } from "./views.instance";
import { ticketViews } from "./views.list";

export const useCreateView = createMutationHook({
  mutationFn: ({ create }: { create: TicketViewChanges }) => unwrap(viewsClient().create(create)),
  onSuccess: ticketViews.add,
});

export const useUpdateView = createMutationHook({
  mutationFn: ({ viewID, update }: { viewID: string; update: Partial<TicketViewChanges> }) =>
    unwrap(viewsClient().update(viewID, update)),
  onSuccess: (view) => ticketViews.set(view.ID, view),
});

export const useDeleteView = createMutationHook({
  mutationFn: ({ viewID }: { viewID: string }) => unwrap(viewsClient().delete(viewID)),
  onSuccess: (_, { viewID }) => ticketViews.remove(viewID),
});
