/*
 * Sends the requests for canned responses: the shared record requests plus one that deletes a
 * single attachment.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketCannedResponseRecord } from "../help-desk.types";

/**
 * All fields are optional, so the same type serves creation and partial updates. Files aren't sent
 * here but referred to by their transaction.
 */
export type TicketCannedResponseChanges = Partial<
  Pick<TicketCannedResponseRecord, "text" | "richTextObj" | "shortcuts" | "teamID">
> & {
  /** The attachment transaction with the response's files. */
  transactionID?: string;
};

export const ticketCannedResponsesClient = singleton(() => {
  const client = createFernholtClient("cannedResponses");
  return {
    ...createRecordRequests<TicketCannedResponseRecord, TicketCannedResponseChanges>(client),
    // An attachment is addressed through its response, so both ids are needed.
    deleteAttachment: (id: string, attachmentId: string) =>
      client.delete(`${pathSegment(id)}/attachments/${pathSegment(attachmentId)}`),
  };
});
