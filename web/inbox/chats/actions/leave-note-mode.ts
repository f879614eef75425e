import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Returns a former supervisor's composer to messages. A half-written note stays a note: the customer must not get it. */
export function leaveNoteMode(chatId: string, threadId: string): void {
  const { draftMessages, getDraftThreadId, setEditorMode } = useInboxChatsStore.getState();
  const draftThreadId = getDraftThreadId(chatId, threadId);
  if (!draftMessages[draftThreadId]?.trim()) setEditorMode(draftThreadId, EditorMode.Message);
}
