import { useEffect, useState } from "react";
import type { ReplyState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { joinDrafts, readReplyDraft, withReplyDraft } from "./join-drafts";
import { useIsSending } from "./reply-delivery";

/** Whether the ticket has a draft that isn't being sent. */
const hasIdleDraft = ({ draftMessages, draftAttachments, runningSends }: ReplyState, ticketID: string): boolean =>
  (ticketID in draftMessages || ticketID in draftAttachments) && !(ticketID in runningSends);

/** Adds the draft of a merged ticket to that of its primary ticket, above the signature. */
export function handOverDraft(fromID: string, toID: string): void {
  useInboxTicketsStore.setState((state) => {
    if (!hasIdleDraft(state, fromID)) return state;
    const joined = joinDrafts(readReplyDraft(state, toID), readReplyDraft(state, fromID));
    return withReplyDraft({ ...state, ...withReplyDraft(state, fromID, {}) }, toID, joined);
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
