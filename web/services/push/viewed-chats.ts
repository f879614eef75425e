import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { getChatType, isWaiting } from "../agent-chat/chats/chat-type";

/** Whether the chat may still wait for an agent. One that isn't cached may be further down in the unassigned list. */
function mayWait(chatId: string): boolean {
  const summary = chatSummaryQuery.read(chatId);
  return !summary || isWaiting(getChatType(summary));
}

/**
 * A waiting chat that the agent has opened counts as viewed until somebody takes it, or the customer begins a new
 * thread. When it waits again, it is new.
 */
export function forgetServedChats({ restartedId }: { restartedId?: string } = {}): void {
  const { viewedChats, removeAllViewedChatsBut } = useInboxChatsStore.getState();
  removeAllViewedChatsBut(viewedChats.filter((id) => id !== restartedId && mayWait(id)));
}
