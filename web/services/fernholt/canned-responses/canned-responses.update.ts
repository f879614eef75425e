import { isEqual } from "es-toolkit";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import type { TicketCannedResponseRecord } from "../help-desk.types";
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

interface ResponseUpdate extends ResponseId {
  update: TicketCannedResponseChanges;
  opened?: TicketCannedResponseRecord;
}

/** A text with its files, which a transaction replaces together. */
const getContent = ({ richTextObj, attachments }: TicketCannedResponseRecord) => ({
  richTextObj,
  files: attachments.map(({ url }) => url),
});

export const useUpdateTicketCannedResponse = createMutationHook({
  async mutationFn({ cannedResponseID: id, update, opened }: ResponseUpdate) {
    if (opened && (update.richTextObj || update.transactionID)) {
      const stored = getContent(await ticketCannedResponses.record.fetch(id));
      guardText(getContent(opened), { ...stored, richTextObj: update.richTextObj }, stored);
    }
    const changes = await ticketCannedResponses.record.rebase(id, update, opened);
    return unwrap(ticketCannedResponsesClient().update(id, changes));
  },
  onSuccess: (response, { cannedResponseID }) => ticketCannedResponses.set(cannedResponseID, response),
});

export const useDeleteTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID }: ResponseId) =>
    unwrapDeletion(ticketCannedResponsesClient().delete(cannedResponseID)),
  onSuccess: (_, { cannedResponseID }) => ticketCannedResponses.remove(cannedResponseID),
});
