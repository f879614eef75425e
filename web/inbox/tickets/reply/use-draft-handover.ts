import { useEffect, useState } from "react";
import { withEntry } from "@/foundation/records/with-entry";
import { hasDraft, type ReplyState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { joinDrafts, readReplyDraft, withReplyDraft } from "./join-drafts";
import { useIsSending } from "./reply-delivery";

/** A draft that is being sent neither moves nor takes in another, which would be cleared with it. */
const canHandOver = (state: ReplyState, fromID: string, toID: string): boolean =>
  hasDraft(state, fromID) && !(fromID in state.runningSends || toID in state.runningSends);

/** Adds the draft of a merged ticket to that of its primary ticket, above the signature. */
export function handOverDraft(fromID: string, toID: string): void {
  useInboxTicketsStore.setState((state) => {
    if (!canHandOver(state, fromID, toID)) return state;
    const joined = joinDrafts(readReplyDraft(state, toID), readReplyDraft(state, fromID));
    const change = withReplyDraft({ ...state, ...withReplyDraft(state, fromID, {}) }, toID, joined);
    // Once it is sent, the box goes on as it was shown last.
    return { ...change, emptyBoxMode: withEntry(state.emptyBoxMode, toID, change.messageBoxMode[toID]) };
  });
}

/** Hands over the draft of a ticket that a colleague has merged. Returns whether there was one. */
export function useDraftHandover(ticketID: string, primaryTicketID: string | undefined): boolean {
  const [hasMoved, setHasMoved] = useState(false);
  // Also finds out what became of a reply whose tab was closed.
  useIsSending(ticketID);
  const canMove = useInboxTicketsStore(
    (state) => primaryTicketID !== undefined && canHandOver(state, ticketID, primaryTicketID),
  );
  useEffect(() => {
    if (!primaryTicketID || !canMove) return;
    handOverDraft(ticketID, primaryTicketID);
    setHasMoved(true);
  }, [ticketID, primaryTicketID, canMove]);
  return hasMoved;
}
