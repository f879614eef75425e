import { useEffect, useState } from "react";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { hasDraft, isNote } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

interface EditorModeOptions {
  ticketID?: string;
  forceNoteMode: boolean;
}

/**
 * Reply or note. The mode is part of a ticket's draft, so a note stays a note in every tab that shows its text. That of
 * an empty box is its tab's own.
 */
export function useTicketEditorMode({ ticketID, forceNoteMode }: EditorModeOptions) {
  const [isFormPrivate, setIsFormPrivate] = useState(false);
  const isBoxPrivate = useInboxTicketsStore((state) => isNote(state, ticketID ?? ""));
  const isFilled = useInboxTicketsStore((state) => hasDraft(state, ticketID ?? ""));
  const isPrivate = forceNoteMode || (ticketID ? isBoxPrivate : isFormPrivate);

  // What is shown as a note must not turn into a reply when the ticket moves to the agent's team, nor the box when
  // another tab empties it.
  useEffect(() => {
    if (ticketID && isFilled && isPrivate) useInboxTicketsStore.getState().setMessageBoxMode(ticketID, "note");
  }, [ticketID, isFilled, isPrivate]);

  function setIsPrivate(isNowPrivate: boolean): void {
    if (ticketID) useInboxTicketsStore.getState().setMessageBoxMode(ticketID, isNowPrivate ? "note" : "message");
    else setIsFormPrivate(isNowPrivate);
  }

  return { editorMode: isPrivate ? EditorMode.Note : EditorMode.Message, isPrivate, setIsPrivate };
}
