/*
 * Creates, updates and deletes canned responses and brings the cached collection in line after
 * each success. A creation goes through a helper that can recognize a response already made for
 * the same request. An update is first rebased on the stored response, so that it takes account of
 * changes made since the form was opened.
 */
import { isEqual, omit } from "es-toolkit";
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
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
  // Responses count as the same request when their shortcuts are equal, in the same order; text
  // and team are not compared.
  isRequested: (made, { shortcuts }) => isEqual(made.shortcuts, shortcuts),
  update: ({ ID }, response) => unwrap(ticketCannedResponsesClient().update(ID, response)),
});

export const useCreateTicketCannedResponse = createMutationHook({
  mutationFn: ({ create }: { create: TicketCannedResponseChanges }, attempt) => createCannedResponse(create, attempt),
  onSuccess: ticketCannedResponses.add,
});

interface ResponseUpdate extends ResponseId {
  update: TicketCannedResponseChanges;
  /**
   * The response as it was when editing began, the base for telling the user's changes from those
   * of others.
   */
  opened: TicketCannedResponseRecord;
}

/** A transaction replaces all files, so they are compared as one value. */
const withFiles = (response: TicketCannedResponseRecord) => ({
  ...response,
  files: response.attachments.map(({ url }) => url).join(" "),
});

export const useUpdateTicketCannedResponse = createMutationHook({
  async mutationFn({ cannedResponseID: id, update, opened }: ResponseUpdate) {
    // `files` exists only for this comparison. Attachments with the URLs `a` and `b` give "a b"
    // for the opened response; if the stored one now gives "a b c", its files have changed in the
    // meantime. Without a transaction the update's `files` is undefined.
    const changes = await rebaseUpdate<TicketCannedResponseChanges & { files?: string }>(
      withFiles(opened),
      { ...update, files: update.transactionID },
      async () => withFiles(await ticketCannedResponses.record.fetch(id)),
      id,
    );
    // `files` is no field of the request, so it is taken out; the transaction id carries the new
    // files.
    return unwrap(ticketCannedResponsesClient().update(id, omit(changes, ["files"])));
  },
  onSuccess: (response, { cannedResponseID }) => ticketCannedResponses.set(cannedResponseID, response),
});

export const useDeleteTicketCannedResponse = createMutationHook({
  mutationFn: ({ cannedResponseID }: ResponseId) =>
    unwrapDeletion(ticketCannedResponsesClient().delete(cannedResponseID)),
  onSuccess: (_, { cannedResponseID }) => ticketCannedResponses.remove(cannedResponseID),
});
