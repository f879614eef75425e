import { isInlineAttachment } from "@/composer/ticket/attachments/inline-attachments";
import { noop } from "@/foundation/async/noop";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { transactionQuery } from "@/services/fernholt/transactions/transactions.get";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { withReplyDraft } from "../reply/join-drafts";

/** Keeps what an agent wrote for a ticket that had already been sent, as the draft of its next message. */
export async function keepAsDraft(
  ticketID: string,
  message: RichTextDocument,
  isPrivate: boolean,
  transactionID?: string,
): Promise<void> {
  useInboxTicketsStore.setState((state) => withReplyDraft(state, ticketID, { message, isPrivate }));
  // Files that went out with the ticket have used up their transaction.
  const transaction = transactionID && (await transactionQuery.fetch(transactionID).catch(noop));
  if (!transaction) return;
  const files = transaction.attachments.filter((file) => !isInlineAttachment(file, message));
  const store = useInboxTicketsStore.getState();
  store.setDraftTransactionID(ticketID, transactionID);
  store.setDraftAttachments(ticketID, files);
}
