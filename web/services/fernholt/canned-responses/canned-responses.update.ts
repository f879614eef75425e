import { isEqual } from "es-toolkit";
import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketCannedResponseChanges, ticketCannedResponsesClient } from "./canned-responses.instance";
import { ticketCannedResponses } from "./canned-responses.list";

interface ResponseId {
  cannedResponseID: string;
}

const createCannedResponse = createOnce({
  create: (response: TicketCannedResponseChanges) => unwrap(ticketCannedResponsesClient().create(response)),
  getMark: ticketCannedResponses.list.read,
  find: ({ shortcuts }, earlierIds) =>
    ticketCannedResponses.findAdded(earlierIds, (other) => isEqual(other.shortcuts, shortcuts)),
});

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
