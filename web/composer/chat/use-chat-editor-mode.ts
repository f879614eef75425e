import { useEffect } from "react";
import { useChatRelation } from "@/services/agent-chat/chats/chat-relation";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isNoteMode } from "../toolbar/is-note-mode";
import { useChatChannelRules } from "./use-chat-channel-rules";

/**
 * The composer's mode for a thread. Styling and sending both follow `isInternalNote`, so a box that looks like a note
 * never writes to the customer.
 */
export function useChatEditorMode(chatId: string, threadId: string) {
  const draftThreadId = useInboxChatsStore((state) => state.getDraftThreadId(chatId, threadId));
  const storedMode = useInboxChatsStore((state) => state.getEditorMode(draftThreadId)) ?? EditorMode.Message;
  const relation = useChatRelation(chatId);
  const isSupervised = relation.active && relation.flags.isSupervisedByMe;
  const isNoteOnly = useChatChannelRules(chatId).noteOnlyChannelName !== undefined;
  const forcedMode = isNoteOnly ? EditorMode.Note : isSupervised ? EditorMode.Supervised : undefined;
  const mode = forcedMode ?? storedMode;

  // Sync the mode to the store: other components read it, and a draft note must stay a note when supervision ends.
  useEffect(() => {
    if (forcedMode) useInboxChatsStore.getState().setEditorMode(draftThreadId, forcedMode);
  }, [draftThreadId, forcedMode]);

  const setMode = (chosen: EditorMode) => useInboxChatsStore.getState().setEditorMode(draftThreadId, chosen);
  return { mode, setMode, isModeFixed: forcedMode !== undefined, isInternalNote: isNoteMode(mode) };
}
