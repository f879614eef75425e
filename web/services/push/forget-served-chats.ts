import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { getChatType, isWaiting } from "../agent-chat/chats/chat-type";

/**
 * A waiting chat that the agent has opened counts as viewed until somebody takes it or the customer begins another
 * thread: when it waits again, it is new. One that isn't cached may be further down in the unassigned list.
 */
export function forgetServedChats(): void {
  const { viewedChats, viewedThreads, removeAllViewedChatsBut } = useInboxChatsStore.getState();
  const isStillViewed = (chatId: string): boolean => {
    const summary = chatSummaryQuery.read(chatId);
    return !summary || (summary.last_thread_summary.id === viewedThreads[chatId] && isWaiting(getChatType(summary)));
  };
  removeAllViewedChatsBut(viewedChats.filter(isStillViewed));
}
