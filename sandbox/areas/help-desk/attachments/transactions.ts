import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";
import { linkImages } from "../tickets/ticket-texts";

/** Returns the files of a transaction, and ends it. */
export function takeAttachments({ workspace }: Backend, transactionId: string | null | undefined): TicketAttachment[] {
  const { transactions } = workspace.helpDesk;
  const attachments = transactions.get(transactionId ?? "")?.attachments ?? [];
  transactions.delete(transactionId ?? "");
  return attachments;
}

/**
 * Replaces the body's `transactionID` with the transaction's files. They take the place of the record's own, which its
 * editor has copied into the transaction.
 */
export function withAttachments<Body extends { transactionID?: string | null; richTextObj?: RichTextDocument }>(
  backend: Backend,
  { transactionID, ...fields }: Body,
): Omit<Body, "transactionID"> & { attachments?: TicketAttachment[] } {
  if (!transactionID) return fields;
  const attachments = takeAttachments(backend, transactionID);
  const { richTextObj } = fields;
  return { ...fields, attachments, ...(richTextObj && { richTextObj: linkImages(richTextObj, attachments) }) };
}
