import { useState } from "react";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** Reply or note. A ticket's mode is part of its draft, so a note stays a note in every tab that shows its text. */
export function useTicketEditorMode(ticketID: string | undefined, forceNoteMode: boolean) {
  const [isFormPrivate, setIsFormPrivate] = useState(false);
  const isDraftPrivate = useInboxTicketsStore((state) => state.messageBoxMode[ticketID ?? ""] === "note");
  const isPrivate = forceNoteMode || (ticketID ? isDraftPrivate : isFormPrivate);

  function setIsPrivate(isNote: boolean): void {
    if (ticketID) useInboxTicketsStore.getState().setMessageBoxMode(ticketID, isNote ? "note" : "message");
    else setIsFormPrivate(isNote);
  }

  return { editorMode: isPrivate ? EditorMode.Note : EditorMode.Message, isPrivate, setIsPrivate };
}
