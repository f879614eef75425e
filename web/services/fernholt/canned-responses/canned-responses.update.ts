import { isEqual } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketCannedResponseChanges, ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponses } from "./canned-responses.list";

interface ResponseId {
  cannedResponseID: string;
}

const createCannedResponse = createListedOnce(ticketCannedResponses.list, {
  create: (response: TicketCannedResponseChanges) => unwrap(ticketCannedResponsesClient().create(response)),
  isRequested: (made, { shortcuts }) => isEqual(made.shortcuts, shortcuts),
  update: ({ ID }, response) => unwrap(ticketCannedResponsesClient().update(ID, response)),
});

export const useCreateTicketCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: TicketCannedResponseChanges }, attempt) => createCannedResponse(create, attempt),
  onSuccess: ticketCannedResponses.add,
});

export const useUpdateTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID, update }: ResponseId & { update: TicketCannedResponseChanges }) =>
    unwrap(ticketCannedResponsesClient().update(cannedResponseID, update)),
  onSuccess: (response, { cannedResponseID }) => ticketCannedResponses.set(cannedResponseID, response),
});

export const useDeleteTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID }: ResponseId) =>
    unwrapDeletion(ticketCannedResponsesClient().delete(cannedResponseID)),
  onSuccess: (_, { cannedResponseID }) => ticketCannedResponses.remove(cannedResponseID),
});
