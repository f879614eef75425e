import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { chatsKeys } from "@/services/agent-chat/chats.keys";
import type { PendingEvent } from "./inbox-chats.types";
import type { ThreadMap } from "./thread-map";

/**
 * Whether the thread already holds the agent's own message with this text. Age alone proves nothing: a message that
 * could not be sent has its only copy here.
 */
export function hasArrived({ payload, createdAt }: PendingEvent, threadId: string): boolean {
  const agentId = getCurrentAgentEmail();
  const eventIds = readEntityData<string[]>(queryClient(), chatsKeys.getThreadEvents(payload.chatId, threadId)) ?? [];
  return eventIds.some((eventId) => {
    const key = chatsKeys.getThreadEvent(payload.chatId, threadId, eventId);
    const event = readEntityData<ChatEvent>(queryClient(), key);
    return (
      event?.type === "message" &&
      event.author_id === agentId &&
      event.text === payload.text &&
      (event.visibility ?? "all") === payload.visibility &&
      Date.parse(event.created_at) >= createdAt
    );
  });
}

/** Entries that are still under way end with the page, failed ones outlive it. */
export function keepFailedEvents(events: ThreadMap<PendingEvent[]>): ThreadMap<PendingEvent[]> {
  const failed: ThreadMap<PendingEvent[]> = {};
  for (const [chatId, threads] of Object.entries(events)) {
    for (const [threadId, entries] of Object.entries(threads)) {
      const kept = entries.filter((entry) => entry.status === "error");
      if (kept.length > 0) failed[chatId] = { ...failed[chatId], [threadId]: kept };
    }
  }
  return failed;
}
