import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getCustomer, getLastWrittenEvent, isLive } from "@/services/agent-chat/chats/chat-state";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";

/** Caches sort keys, the times in milliseconds. Summaries are immutable, so each key is computed once. */
const sortKeys = new WeakMap<ChatSummary, { isPinned: boolean; writtenAt: number; waitsSince: number }>();

function getSortKeys(summary: ChatSummary) {
  const known = sortKeys.get(summary);
  if (known) return known;
  const { created_at, queue } = summary.last_thread_summary;
  const startedAt = Date.parse(created_at) || 0;
  const keys = {
    isPinned: isLive(summary) && getCustomer(summary)?.relationship_level === VIP_LEVEL,
    writtenAt: Date.parse(getLastWrittenEvent(summary)?.created_at ?? "") || startedAt,
    waitsSince: Date.parse(queue?.queued_at ?? "") || startedAt,
  };
  sortKeys.set(summary, keys);
  return keys;
}

/** Compares two chats of a list; 1 sorts ascending, -1 descending. */
export type ChatComparator = (a: ChatSummary, b: ChatSummary, direction: 1 | -1) => number;

/** The live chats of VIP customers come first, whatever the order. */
const byLastMessage: ChatComparator = (a, b, direction) =>
  Number(getSortKeys(b).isPinned) - Number(getSortKeys(a).isPinned) ||
  direction * (getSortKeys(a).writtenAt - getSortKeys(b).writtenAt);

/** Descending means the longest wait first: that customer is next. */
const byWait: ChatComparator = (a, b, direction) => direction * (getSortKeys(b).waitsSince - getSortKeys(a).waitsSince);

/** Closed chats come last, whatever the order. */
const openFirst: ChatComparator = (a, b, direction) =>
  Number(isLive(b)) - Number(isLive(a)) || byLastMessage(a, b, direction);

export const CHAT_ORDERS: Record<ChatType, ChatComparator> = {
  [ChatType.My]: openFirst,
  [ChatType.Queued]: byWait,
  [ChatType.Unassigned]: byLastMessage,
  [ChatType.Supervised]: openFirst,
  [ChatType.Other]: byLastMessage,
  [ChatType.AiAgent]: byLastMessage,
};
