import { useEffect, useEffectEvent, useRef } from "react";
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
export function useTicketSignature(replyKey: string, transaction: TransactionAttachments, isPrivate: boolean) {
  const editor = useSlateStatic();
  const { ID, signature } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const { appendAgentSignature } = useLicenseSuspense().settings;

  /** Merges and deletions run in order, so that a quick change of mode leaves the right files. */
  const queue = useRef(Promise.resolve());
  function enqueue(operation: () => Promise<void>, failure: string): void {
    const previous = queue.current;
    queue.current = asUpload(replyKey, () => previous.then(operation)).catch((error) => logError(failure, error));
  }

  function insertSignature(): void {
    const document = readDocument(signature ?? {});
    if (appendAgentSignature || !hasContent(document) || hasSignature(editor.children)) return;
    insertTicketSignature(editor, document);
    if (getImages(document).length === 0) return;
    const merge = () => transaction.handleMergeAttachments({ agentIDOverride: ID });
    enqueue(merge, "Failed to merge signature inline image attachments:");
  }

  async function deleteAttachments(): Promise<void> {
    // The transaction's copies may have IDs of their own, but they keep the `cid`.
    const keys = signature?.attachments?.flatMap((file) => [file.ID, file.cid]).filter(Boolean) ?? [];
    if (keys.length === 0) return;
    const stored = await transaction.getTransactionAttachments();
    const copies = stored.filter((file) => keys.includes(file.ID) || keys.includes(file.cid));
    await transaction.deleteTransactionAttachments(copies.map(getAttachmentId));
  }

  function removeSignature(): void {
    if (!hasSignature(editor.children)) return;
    removeTicketSignature(editor);
    enqueue(deleteAttachments, "Failed to delete signature attachments from transaction:");
  }

  // The mode also changes in another tab, and when the agent loses the right to reply.
  const onBecomeNote = useEffectEvent(removeSignature);
  useEffect(() => {
    if (isPrivate) onBecomeNote();
  }, [isPrivate]);

  return { insertSignature, removeSignature };
}
