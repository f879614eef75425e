/*
 * Builds the requests for attachment transactions, which collect files for a ticket, a canned
 * response or an agent. A transaction is created first, and its ID is then part of the path for
 * every upload, copy or deletion. The methods return the client's raw requests, which the callers
 * unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { AttachmentTransaction } from "../help-desk.types";
import type { TicketAttachment } from "../tickets/tickets.types";

/** What the files are for. The ID is absent while that record doesn't exist yet. */
export type TransactionOwner =
  | { type: "ticket"; ticketID?: string }
  | { type: "cannedResponse"; cannedResponseID?: string }
  | { type: "agent"; agentID?: string };

/** The canned response, or the agent's signature, whose attachments are copied. */
export interface MergeSource {
  cannedResponseID?: string;
  agentID?: string;
}

export const transactionsClient = singleton(() => {
  const client = createFernholtClient("transactions");
  const getAttachmentsPath = (transactionID: string) => `${pathSegment(transactionID)}/attachments`;
  return {
    // Posts to the root of the resource; the owner is the whole body.
    create: (json: TransactionOwner) => client.post<AttachmentTransaction>("", { json }),
    get: (id: string) => client.get<AttachmentTransaction>(pathSegment(id)),
    uploadAttachment: (
      { transactionID, formData }: { transactionID: string; formData: FormData },
      onProgress?: (progress: ProgressEvent) => void,
    ) => client.post<TicketAttachment[]>(getAttachmentsPath(transactionID), { body: formData, onProgress }),
    // The reply is read as text, so it needn't be valid JSON.
    deleteAttachment: ({ transactionID, attachmentID }: { transactionID: string; attachmentID: string }) =>
      client.delete(`${getAttachmentsPath(transactionID)}/${pathSegment(attachmentID)}`, { responseType: "text" }),
    // Shares its path with the upload: a JSON body names a source to copy from, where form data
    // carries the files themselves.
    mergeAttachments: (transactionID: string, json: MergeSource) =>
      client.post<TicketAttachment[]>(getAttachmentsPath(transactionID), { json }),
  };
});
