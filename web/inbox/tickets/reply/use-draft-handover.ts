import { useEffect, useState } from "react";
import { isSignatureBlock } from "@/composer/ticket/signature-block";
import { withEntry } from "@/foundation/records/with-entry";
import type { ReplyState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useIsSending } from "./reply-delivery";

/** Whether the ticket has a draft that isn't being sent. */
const hasIdleDraft = ({ draftMessages, draftAttachments, runningSends }: ReplyState, ticketID: string): boolean =>
  (ticketID in draftMessages || ticketID in draftAttachments) && !(ticketID in runningSends);

/** Adds the draft of a merged ticket to that of its primary ticket, above the signature. */
export function handOverDraft(fromID: string, toID: string): void {
  useInboxTicketsStore.setState((state) => {
    if (!hasIdleDraft(state, fromID)) return state;
    const { draftMessages, draftAttachments, draftTransactionIDs, messageBoxMode } = state;
    const moved = draftMessages[fromID] ?? [];
    const present = draftMessages[toID];
    const signature = present?.filter(isSignatureBlock) ?? [];
    const texts = present && [
      ...present.filter((node) => !isSignatureBlock(node)),
      ...moved.filter((node) => !isSignatureBlock(node)),
      ...signature,
    ];
    // Only one transaction can be sent along, so files stay behind if both drafts have some.
    const filesID = draftTransactionIDs[toID] ? toID : fromID;
    // A note must not go out to the customer with the reply that it is added to.
    const isNote = messageBoxMode[fromID] === "note" || messageBoxMode[toID] === "note";
    const move = <Value>(entries: Record<string, Value>, value: NoInfer<Value> | undefined) =>
      withEntry(withEntry(entries, fromID, undefined), toID, value);
    return {
      draftMessages: move(draftMessages, texts ?? draftMessages[fromID]),
      draftAttachments: move(draftAttachments, draftAttachments[filesID]),
      draftTransactionIDs: move(draftTransactionIDs, draftTransactionIDs[filesID]),
      messageBoxMode: move(messageBoxMode, isNote ? "note" : undefined),
    };
  });
}

/** Hands over the draft of a ticket that a colleague has merged. Returns whether there was one. */
export function useDraftHandover(ticketID: string, primaryTicketID: string | undefined): boolean {
  const [hasMoved, setHasMoved] = useState(false);
  // Also finds out what became of a reply whose tab was closed.
  useIsSending(ticketID);
  const hasDraft = useInboxTicketsStore((state) => hasIdleDraft(state, ticketID));
  useEffect(() => {
    if (!primaryTicketID || !hasDraft) return;
    handOverDraft(ticketID, primaryTicketID);
    setHasMoved(true);
  }, [ticketID, primaryTicketID, hasDraft]);
  return hasMoved;
}
