import { unwrap } from "@/foundation/http/api-client";
import { patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { createEntityQuery } from "@/foundation/query/resource";
import { AgentChatApiError } from "../agent-chat-api.error";
import type { ChatSummary, LastEvent, Thread, ThreadSummary } from "../chat.types";
import { chatsClient } from "./chats.instance";
import { chatsKeys } from "./chats.keys";

type LastEvents = ChatSummary["last_event_per_type"];

/** The newest event of each type in a thread. */
export function getLastEvents(thread: Thread): LastEvents {
  const lastEvents: LastEvents = {};
  for (const event of thread.events ?? []) {
    lastEvents[event.type] = { event, thread_id: thread.id, thread_created_at: thread.created_at };
  }
  return lastEvents;
}

/** The chat summary used by lists, notifications and the open chat. It is cached once, however many lists show it. */
export const chatSummaryQuery = createEntityQuery<ChatSummary>({
  getKey: chatsKeys.listChatsChatSummary,
  async fetch(chatId) {
    const { thread, ...chat } = await unwrap(chatsClient().getChat({ chat_id: chatId }));
    if (!thread) throw new AgentChatApiError(`Chat summary not found for chatId: ${chatId}`);
    const { events: _, ...last_thread_summary } = thread;
    return { ...chat, last_thread_summary, last_event_per_type: getLastEvents(thread) };
  },
  freshness: "pushed",
});

const isLater = (a: string, b: string) => Date.parse(a) > Date.parse(b);

function mergeLastEvents(cached: LastEvents, returned: LastEvents): LastEvents {
  const merged = { ...returned };
  for (const last of Object.values(cached)) {
    const other: LastEvent | undefined = merged[last.event.type];
    if (!other || isLater(last.event.created_at, other.event.created_at)) merged[last.event.type] = last;
  }
  return merged;
}

function mergeLastThread(cached: ThreadSummary, returned: ThreadSummary): ThreadSummary {
  if (cached.id !== returned.id) return isLater(cached.created_at, returned.created_at) ? cached : returned;
  return cached.active ? returned : { ...returned, active: false };
}

/**
 * Caches a summary from a list response. Pushes may be newer than the response, so a newer event or thread is kept and
 * a closed thread stays closed.
 */
export function cacheListedSummary(summary: ChatSummary): void {
  setQuery(chatSummaryQuery.getKey(summary.id), summary, (cached, incoming) => ({
    ...incoming,
    last_event_per_type: mergeLastEvents(cached.last_event_per_type, incoming.last_event_per_type),
    last_thread_summary: mergeLastThread(cached.last_thread_summary, incoming.last_thread_summary),
  }));
}

/** Patches a summary, by the rules of `patchQuery`. */
export function updateChatSummary(chatId: string, update: (summary: ChatSummary) => ChatSummary): void {
  patchQuery(chatSummaryQuery.getKey(chatId), update);
}
