/*
 * Reports the newest event of a thread as seen, or marks the chat as viewed in the local store if
 * the agent hasn't joined it. The returned callback depends on the newest event's id, so
 * useReadWhenVisible runs its check again when an event arrives.
 */
import { useCallback } from "react";
import { logError } from "@/foundation/observability/log-error";
import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import { ChatType } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { readThreadEvent, useThreadEventIds } from "@/services/agent-chat/threads/thread-events";
import { soundRepeater } from "@/services/notifications/sound-repeater";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { shouldCountUnreadMessages } from "./unseen-events";

/** Returns a function that reports how far the agent has read. Its identity changes when there are new events. */
export function useMarkChatAsRead(chatId: string, threadId: string): { markAsRead: () => void } {
  const { data: type } = chatSummaryQuery.useSelection(chatId, getChatType);
  const newestId = useThreadEventIds(chatId, threadId).at(-1);
  const isAvailable = useRtmAvailable();

  const markAsRead = useCallback(() => {
    if (type === ChatType.Unassigned || type === ChatType.Queued) {
      // The agent hasn't joined the chat yet, so it is only marked as viewed locally.
      useInboxChatsStore.getState().markChatAsViewed(chatId, threadId);
      return;
    }
    // Nothing is sent while the connection is down; availability is a dependency, so the callback
    // changes when it returns.
    if (!type || !shouldCountUnreadMessages(type) || !newestId || !isAvailable) return;
    const event = readThreadEvent(chatId, threadId, newestId);
    if (!event) return;
    // Stops the sound before the check below, so that it also ends when the event has already been
    // seen.
    soundRepeater().stop();
    const me = chatSummaryQuery.read(chatId)?.users.find((user) => isCurrentAgent(user.id));
    // Avoids repeating a report. With no earlier time the parse gives NaN, the comparison is
    // false, and the report is sent.
    if (Date.parse(me?.events_seen_up_to ?? "") >= Date.parse(event.created_at)) return;
    // Not awaited: a failure is logged and doesn't reach the caller.
    agentChatRtm()
      .send("mark_events_as_seen", { chat_id: chatId, seen_up_to: event.created_at }, { enableRetry: true })
      .catch((error: unknown) => logError("Failed to mark events as seen:", error));
  }, [chatId, threadId, type, newestId, isAvailable]);

  return { markAsRead };
}
