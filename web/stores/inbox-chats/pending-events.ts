import { mapValues } from "es-toolkit";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { readThreadEventIds, readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { PendingEvent } from "./inbox-chats.types";
import type { ThreadMap } from "./thread-map";

/**
 * Whether the thread now contains the agent's own message with this text. Entries never expire by age: a failed message
 * has its only copy here, and client and server clocks differ.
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
