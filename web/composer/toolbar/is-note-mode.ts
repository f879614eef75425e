import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";

/** Whether what is written in this mode stays among agents. */
export const isNoteMode = (mode: EditorMode): boolean => mode === EditorMode.Note || mode === EditorMode.Supervised;
