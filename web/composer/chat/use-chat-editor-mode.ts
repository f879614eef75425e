import { useEffect } from "react";
import { useChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isNoteMode } from "../toolbar/is-note-mode";

/**
 * The composer's mode for a thread. Styling and sending both follow `isInternalNote`, so a box that looks like a note
 * never writes to the customer.
 */
export function useChatEditorMode(chatId: string, threadId: string) {
  const draftThreadId = useInboxChatsStore((state) => state.draftThreads[chatId]?.threadId) ?? threadId;
  const storedMode = useInboxChatsStore((state) => state.getEditorMode(draftThreadId)) ?? EditorMode.Message;
  const relation = useChatRelation(chatId);
  const isSupervised = relation.active && relation.flags.isSupervisedByMe;
  const mode = isSupervised ? EditorMode.Supervised : storedMode;

  // Sync the mode to the store: other components read it, and a draft note must stay a note when supervision ends.
  useEffect(() => {
    if (isSupervised) useInboxChatsStore.getState().setEditorMode(draftThreadId, EditorMode.Supervised);
  }, [draftThreadId, isSupervised]);

  const setMode = (chosen: EditorMode) => useInboxChatsStore.getState().setEditorMode(draftThreadId, chosen);
  return { mode, setMode, isSupervised, isInternalNote: isNoteMode(mode) };
}
