import type { FernholtRecord } from "@/services/fernholt/help-desk.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../../core/backend";

/** Returns the files of a transaction, and ends it. */
export function takeAttachments({ workspace }: Backend, transactionId: string | null | undefined): TicketAttachment[] {
  const { transactions } = workspace.helpDesk;
  const attachments = transactions.get(transactionId ?? "")?.attachments ?? [];
  transactions.delete(transactionId ?? "");
  return attachments;
}

/** Canned responses have attachments, and so have agents, for their signature. */
export const getAttachments = (record: FernholtRecord & { attachments?: TicketAttachment[] }): TicketAttachment[] =>
  record.attachments ?? [];

/** Replaces the body's `transactionID` with `attachments`: the record's own, then those of the transaction. */
export function withAttachments<Body extends { transactionID?: string | null }>(
  backend: Backend,
  { transactionID, ...fields }: Body,
  record?: FernholtRecord,
): Omit<Body, "transactionID"> & { attachments?: TicketAttachment[] } {
  const kept = record ? getAttachments(record) : [];
  return { ...fields, ...(transactionID && { attachments: [...kept, ...takeAttachments(backend, transactionID)] }) };
}
