import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { getAttachmentId } from "@/services/fernholt/transactions/transactions.update";
import { restoreFile, type UploadedFile } from "../../attachments/uploaded-file";

/** A stored attachment as a tile that is already uploaded. */
export function mapTransactionAttachmentToUploadedFile(attachment: TicketAttachment): UploadedFile {
  const id = getAttachmentId(attachment);
  return { ...restoreFile({ ...attachment, id }), remoteID: id };
}
