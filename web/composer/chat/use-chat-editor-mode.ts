import { useEffect } from "react";
import { useChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isNoteMode } from "../toolbar/is-note-mode";

/**
 * How the composer of a thread writes. Its look and what it sends both follow `isInternalNote`, so that a box that
 * looks like a note never writes to the customer.
 */
export function useChatEditorMode(chatId: string, threadId: string) {
  const storedMode = useInboxChatsStore((state) => state.getEditorMode(threadId)) ?? EditorMode.Message;
  const relation = useChatRelation(chatId);
  const isSupervised = relation.active && relation.flags.isSupervisedByMe;
  const mode = isSupervised ? EditorMode.Supervised : storedMode;

  // Others read the mode from the store, and a note in the making stays one when the supervision ends.
  useEffect(() => useInboxChatsStore.getState().setEditorMode(threadId, mode), [threadId, mode]);

  return { mode, isSupervised, isInternalNote: isNoteMode(mode) };
}
