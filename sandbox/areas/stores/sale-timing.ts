import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import { getThreads, type StoredChat, type StoredThread } from "../chats/stored-chat";

/** How long after a chat an order still counts as its result. */
const EFFECT = 5 * 24 * 60 * 60 * 1000;

export function canLeadTo(thread: StoredThread, order: CustomerOrder): boolean {
  const delay = Date.parse(order.created_at) - Date.parse(thread.created_at);
  return delay >= 0 && delay < EFFECT;
}

/** When the order that a thread led to was placed, if there is one. An order counts for the last thread before it. */
export function getSaleTiming(
  customer: Customer | undefined,
  { chat, thread }: { chat: StoredChat; thread: StoredThread },
) {
  const order = customer?.orders?.find((one) => getThreads(chat).findLast((other) => canLeadTo(other, one)) === thread);
  if (!order) return undefined;
  const endedAt = thread.events.at(-1)?.created_at ?? thread.created_at;
  return thread.active || Date.parse(order.created_at) <= Date.parse(endedAt) ? "during_chat" : "after_chat";
}
