import { isEqual } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketCannedResponseChanges, ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponses } from "./canned-responses.list";

interface ResponseId {
  cannedResponseID: string;
}

const createCannedResponse = createListedOnce(
  ticketCannedResponses.list,
  (response: TicketCannedResponseChanges) => unwrap(ticketCannedResponsesClient().create(response)),
  (made, { shortcuts }) => isEqual(made.shortcuts, shortcuts),
);

export const useCreateTicketCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: TicketCannedResponseChanges }) => createCannedResponse(create),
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
