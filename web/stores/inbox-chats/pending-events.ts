import { mapValues } from "es-toolkit";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { readThreadEventIds, readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { PendingEvent } from "./inbox-chats.types";
import type { ThreadMap } from "./thread-map";

/**
 * Whether the thread has come to hold the agent's own message with this text. Age proves nothing: a message that
 * could not be sent has its only copy here, and the clocks of page and service differ.
 */
export function hasArrived({ payload, lastEventId = "" }: PendingEvent, threadId: string): boolean {
  const agentId = getCurrentAgentEmail();
  const ids = readThreadEventIds(payload.chatId, threadId);
  const lastAt = ids.indexOf(lastEventId);
  if (lastAt < 0) return false;
  return readThreadEvents(payload.chatId, threadId, ids.slice(lastAt + 1))
    .filter(isMessage)
    .some(
      (message) =>
        message.author_id === agentId &&
        message.text === payload.text &&
        (message.visibility ?? "all") === payload.visibility,
    );
}

/** A reloaded page gets no response to what the previous one sent. Entries that did arrive go once their thread loads. */
export function markAsNotSent(events: ThreadMap<PendingEvent[]>): ThreadMap<PendingEvent[]> {
  return mapValues(events, (threads) =>
    mapValues(threads, (entries) => entries.map((entry): PendingEvent => ({ ...entry, status: "error" }))),
  );
}
