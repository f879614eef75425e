/*
 * Wraps the transaction requests so that callers get plain results or a rejected promise. Upload
 * progress is turned into a fraction: 512 of 2048 bytes gives 0.25, and a total of 0 gives 0
 * instead of a division by zero.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import type { TicketAttachment } from "../tickets/tickets.types";
import { type MergeSource, type TransactionOwner, transactionsClient } from "./transactions.instance";

/**
 * The `cid` is used only when `ID` is null or absent; with neither, the result is an empty string.
 */
export const getAttachmentId = ({ ID, cid }: Pick<TicketAttachment, "ID" | "cid">): string => ID ?? cid ?? "";

export const createTransaction = (owner: TransactionOwner) => unwrap(transactionsClient().create(owner));

/** `onProgress` receives a fraction from 0 to 1. */
export function uploadAttachments(transactionID: string, files: File[], onProgress?: (fraction: number) => void) {
  const formData = new FormData();
  // Every file is appended under the same name, which form data keeps as separate entries.
  for (const file of files) formData.append("attachments", file);
  return unwrap(
    transactionsClient().uploadAttachment({ transactionID, formData }, ({ loaded, total }) =>
      onProgress?.(total > 0 ? loaded / total : 0),
    ),
  );
}

/** Copies the source's attachments into the transaction, and resolves to the copies. */
export const mergeAttachments = (transactionID: string, source: MergeSource) =>
  unwrap(transactionsClient().mergeAttachments(transactionID, source));

export async function deleteAttachment(transactionID: string, attachmentID: string): Promise<void> {
  await unwrapDeletion(transactionsClient().deleteAttachment({ transactionID, attachmentID }));
}
