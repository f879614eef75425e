import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** Keeps what an agent wrote for a ticket that had already been sent, as the draft of its next message. */
export function keepAsDraft(ticketID: string, message: RichTextDocument, isPrivate: boolean): void {
  const { setDraftMessage, setMessageBoxMode } = useInboxTicketsStore.getState();
  setDraftMessage(ticketID, message);
  setMessageBoxMode(ticketID, isPrivate ? "note" : "message");
}
