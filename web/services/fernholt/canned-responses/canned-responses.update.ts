import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketCannedResponseChanges, ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponses } from "./canned-responses.list";

interface ResponseId {
  cannedResponseID: string;
}

export const useCreateTicketCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: TicketCannedResponseChanges }) =>
    unwrap(ticketCannedResponsesClient().create(create)),
  onSuccess: ticketCannedResponses.add,
});

export const useUpdateTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID, update }: ResponseId & { update: TicketCannedResponseChanges }) =>
    unwrap(ticketCannedResponsesClient().update(cannedResponseID, update)),
  onSuccess: (response, { cannedResponseID }) => ticketCannedResponses.set(cannedResponseID, response),
});

export const useDeleteTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID }: ResponseId) => unwrap(ticketCannedResponsesClient().delete(cannedResponseID)),
  onSuccess: (_, { cannedResponseID }) => ticketCannedResponses.remove(cannedResponseID),
});
