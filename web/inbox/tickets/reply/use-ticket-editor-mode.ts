import { useEffect, useState } from "react";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

interface EditorModeOptions {
  ticketID?: string;
  forceNoteMode: boolean;
  isEmpty: boolean;
}

/** Reply or note. A ticket's mode is part of its draft, so a note stays a note in every tab that shows its text. */
export function useTicketEditorMode({ ticketID, forceNoteMode, isEmpty }: EditorModeOptions) {
  const [isFormPrivate, setIsFormPrivate] = useState(false);
  const isDraftPrivate = useInboxTicketsStore((state) => state.messageBoxMode[ticketID ?? ""] === "note");
  const isPrivate = forceNoteMode || (ticketID ? isDraftPrivate : isFormPrivate);

  // Text shown as a note must not turn into a reply when the ticket moves to the agent's team.
  useEffect(() => {
    if (ticketID && forceNoteMode && !isEmpty) useInboxTicketsStore.getState().setMessageBoxMode(ticketID, "note");
  }, [ticketID, forceNoteMode, isEmpty]);

  function setIsPrivate(isNote: boolean): void {
    if (ticketID) useInboxTicketsStore.getState().setMessageBoxMode(ticketID, isNote ? "note" : "message");
    else setIsFormPrivate(isNote);
  }

  return { editorMode: isPrivate ? EditorMode.Note : EditorMode.Message, isPrivate, setIsPrivate };
}
