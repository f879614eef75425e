import { mapValues } from "es-toolkit";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { getListedThreadIds, getThreadsRequest, readThreadList } from "@/services/agent-chat/threads/thread-lists";
import type { PendingEvent, PendingEventPayload } from "./inbox-chats.types";
import type { ThreadMap } from "./thread-map";

/** A message written just as its thread ended lands in a later one. */
function hasEventWithRequestId({ chatId, requestId }: PendingEventPayload, threadId: string): boolean {
  const threads = readThreadList(getThreadsRequest(chatId));
  return [...new Set([threadId, ...(threads ? getListedThreadIds(threads) : [])])].some((id) =>
    readThreadEvents(chatId, id).some((event) => isMessage(event) && event.custom_id === requestId),
  );
}

/** For messages without a `custom_id`: the agent's own, with the same text, written since the entry was. */
function hasLaterEventWithText({ payload, lastEventId = "" }: PendingEvent, threadId: string): boolean {
  const agentId = getCurrentAgentEmail();
  const events = readThreadEvents(payload.chatId, threadId);
  const lastAt = events.findLastIndex((event) => event.id === lastEventId);
  if (lastAt < 0) return false;
  return events
    .slice(lastAt + 1)
    .filter(isMessage)
    .some(
      (message) =>
        message.custom_id === undefined &&
        message.author_id === agentId &&
        message.text === payload.text &&
        (message.visibility ?? "all") === payload.visibility,
    );
}

/** Whether the chat holds the entry's message. Age proves nothing: an unsent message has its only copy in the entry. */
export function hasArrived(entry: PendingEvent, threadId: string): boolean {
  return hasEventWithRequestId(entry.payload, threadId) || hasLaterEventWithText(entry, threadId);
}

/** A reloaded page gets no response to what the previous one sent. Entries that did arrive go once their thread loads. */
export function markAsNotSent(events: ThreadMap<PendingEvent[]>): ThreadMap<PendingEvent[]> {
  return mapValues(events, (threads) =>
    mapValues(threads, (entries) => entries.map((entry): PendingEvent => ({ ...entry, status: "error" }))),
  );
}
