import { useSlateStatic } from "slate-react";
import type { TransactionAttachments } from "@/composer/ticket/attachments/use-transaction-attachments";
import { hasSignature, insertTicketSignature, removeTicketSignature } from "@/composer/ticket/signature-block";
import { getImages, hasContent, readDocument } from "@/conversation/ticket-text/rich-text-document";
import { logError } from "@/foundation/observability/log-error";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useLicenseSuspense } from "@/services/fernholt/licenses/use-license-suspense";
import { getAttachmentId } from "@/services/fernholt/transactions/transactions.update";
import { asUpload } from "./reply-activity";

/** Puts the agent's signature into a reply and takes it out again, together with its images. */
export function useTicketSignature(replyKey: string, transaction: TransactionAttachments) {
  const editor = useSlateStatic();
  const { ID, signature } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const { appendAgentSignature } = useLicenseSuspense().settings;

  function insertSignature(): void {
    const document = readDocument(signature ?? {});
    if (appendAgentSignature || !hasContent(document) || hasSignature(editor.children)) return;
    insertTicketSignature(editor, document);
    if (getImages(document).length === 0) return;
    asUpload(replyKey, () => transaction.handleMergeAttachments({ agentIDOverride: ID })).catch((error) =>
      logError("Failed to merge signature inline image attachments:", error),
    );
  }

  async function deleteAttachments(): Promise<void> {
    // The transaction's copies may have IDs of their own, but they keep the `cid`.
    const keys = signature?.attachments?.flatMap((file) => [file.ID, file.cid]).filter(Boolean) ?? [];
    if (keys.length === 0) return;
    const stored = await transaction.getTransactionAttachments();
    const copies = stored.filter((file) => keys.includes(file.ID) || keys.includes(file.cid));
    // The agent may have switched back meanwhile.
    if (!hasSignature(editor.children)) await transaction.deleteTransactionAttachments(copies.map(getAttachmentId));
  }

  function removeSignature(): void {
    if (!hasSignature(editor.children)) return;
    removeTicketSignature(editor);
    asUpload(replyKey, deleteAttachments).catch((error) =>
      logError("Failed to delete signature attachments from transaction:", error),
    );
  }

  return { insertSignature, removeSignature };
}
