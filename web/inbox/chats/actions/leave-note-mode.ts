import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Returns a former supervisor's composer to messages. A half-written note stays a note: the customer must not get it. */
export function leaveNoteMode(threadId: string): void {
  const { draftMessages, setEditorMode } = useInboxChatsStore.getState();
  if (!draftMessages[threadId]?.trim()) setEditorMode(threadId, EditorMode.Message);
}
