import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { isMessage } from "@/services/agent-chat/chat-events";
import { readThreadEvents } from "@/services/agent-chat/thread-events";
import type { PendingEvent } from "./inbox-chats.types";
import type { ThreadMap } from "./thread-map";

/**
 * Whether the thread already holds the agent's own message with this text. Age alone proves nothing: a message that
 * could not be sent has its only copy here.
 */
export function hasArrived({ payload, createdAt }: PendingEvent, threadId: string): boolean {
  const agentId = getCurrentAgentEmail();
  return readThreadEvents(payload.chatId, threadId)
    .filter(isMessage)
    .some(
      (message) =>
        message.author_id === agentId &&
        message.text === payload.text &&
        (message.visibility ?? "all") === payload.visibility &&
        Date.parse(message.created_at) >= createdAt,
    );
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
