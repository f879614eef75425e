/*
 * Gathers a ticket's draft from the store's per-ticket records into one object, joins two such
 * objects, and turns an object back into records. Neither the reading nor the building of a change
 * writes to the store, so the caller has to apply the change. Joining has one side effect: a toast
 * that names the files it leaves out.
 */
import { isSignatureBlock } from "@/composer/ticket/signature-block";
import { showToast } from "@/design-system/toast/toasts";
import { withEntry } from "@/foundation/records/with-entry";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { hasDraft, isNote, type ReplyState, type TicketDraft } from "@/stores/inbox-tickets/reply-state";
import { useReplyActivity } from "./reply-activity";

export interface ReplyDraft {
  message?: TicketDraft;
  attachments?: TicketAttachment[];
  transactionID?: string;
  isPrivate?: boolean;
}

/**
 * An empty box in note mode gives `isPrivate: false` unless a file is being uploaded to it, so a
 * reply joined to it stays a reply.
 */
export function readReplyDraft(state: ReplyState, ticketID: string): ReplyDraft {
  // Tests for the key and not the number under it: an entry of 0 would still count as an upload.
  const isUploading = ticketID in useReplyActivity.getState().uploads;
  return {
    message: state.draftMessages[ticketID],
    attachments: state.draftAttachments[ticketID],
    transactionID: state.draftTransactionIDs[ticketID],
    isPrivate: (hasDraft(state, ticketID) || isUploading) && isNote(state, ticketID),
  };
}

/** The change of the store that replaces a ticket's draft. */
export const withReplyDraft = (state: ReplyState, ticketID: string, draft: ReplyDraft) => ({
  draftMessages: withEntry(state.draftMessages, ticketID, draft.message),
  draftAttachments: withEntry(state.draftAttachments, ticketID, draft.attachments),
  draftTransactionIDs: withEntry(state.draftTransactionIDs, ticketID, draft.transactionID),
  messageBoxMode: withEntry(state.messageBoxMode, ticketID, draft.isPrivate ? ("note" as const) : undefined),
});

/** One draft of two, above one signature. A note must not go out to the customer with the reply that it is joined to. */
export function joinDrafts(first: ReplyDraft, second: ReplyDraft): ReplyDraft {
  const [own, others] = [first, second].map(({ message = [] }) => message.filter((node) => !isSignatureBlock(node)));
  // The second draft's signature wins if it has one: "Hi, A" and "Sorry, B" become "Hi, Sorry, B",
  // where A and B are signatures.
  const signature = (second.message?.some(isSignatureBlock) ? second : first).message?.filter(isSignatureBlock) ?? [];
  // Only one transaction can be sent along.
  const [kept, other] = first.transactionID ? [first, second] : [second, first];
  // Files and transaction ID come from the same draft: the first if it has an ID, else the second.
  // The other's files would vanish silently without this message.
  if (other.attachments?.length) {
    const names = other.attachments.map(({ name }) => name).join(", ");
    showToast({ kind: "error", content: `Add these files to your reply again: ${names}` });
  }
  // With only one message there is nothing to join, and it is passed on as it is, its signature in
  // place.
  return {
    message:
      first.message && second.message
        ? [...(own ?? []), ...(others ?? []), ...signature]
        : (first.message ?? second.message),
    attachments: kept.attachments,
    transactionID: kept.transactionID,
    isPrivate: first.isPrivate || second.isPrivate,
  };
}
