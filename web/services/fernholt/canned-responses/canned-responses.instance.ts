import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { TicketCannedResponseRecord } from "../help-desk.types";

export type TicketCannedResponseChanges = Partial<
  Pick<TicketCannedResponseRecord, "text" | "richTextObj" | "shortcuts" | "teamID">
> & {
  /** The attachment transaction with the response's files. */
  transactionID?: string;
};

export const ticketCannedResponsesClient = singleton(() => {
  const client = createFernholtClient("cannedResponses");
  return {
    get: (id: string) => client.get<TicketCannedResponseRecord>(pathSegment(id)),
    list: () => client.get<TicketCannedResponseRecord[]>(""),
    create: (json: TicketCannedResponseChanges) => client.post<TicketCannedResponseRecord>("", { json }),
    update: (id: string, json: TicketCannedResponseChanges) =>
      client.patch<TicketCannedResponseRecord>(pathSegment(id), { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
    deleteAttachment: (id: string, attachmentId: string) =>
      client.delete(`${pathSegment(id)}/attachments/${pathSegment(attachmentId)}`),
  };
});
