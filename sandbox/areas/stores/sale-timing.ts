import { partition } from "es-toolkit";
import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import { getThreads, type StoredChat, type StoredThread } from "../chats/stored-chat";

/** How long after a chat an order still counts as its result. */
const EFFECT = 5 * 24 * 60 * 60 * 1000;

export function canLeadTo(thread: StoredThread, order: CustomerOrder): boolean {
  const delay = Date.parse(order.created_at) - Date.parse(thread.created_at);
  return delay >= 0 && delay < EFFECT;
}

interface ChatThread {
  chat: StoredChat;
  thread: StoredThread;
}

/** The orders that a thread led to, during it and after it. An order counts for the last thread before it. */
export function listThreadOrders(customer: Customer | undefined, { chat, thread }: ChatThread) {
  const orders = (customer?.orders ?? []).filter(
    (one) => getThreads(chat).findLast((other) => canLeadTo(other, one)) === thread,
  );
  const endedAt = thread.events.at(-1)?.created_at ?? thread.created_at;
  const [during, after] = partition(
    orders,
    (order) => thread.active || Date.parse(order.created_at) <= Date.parse(endedAt),
  );
  return { during, after };
}

/** When the order that a thread led to was placed, if there is one. */
export function getSaleTiming(customer: Customer | undefined, chatThread: ChatThread) {
  const { during, after } = listThreadOrders(customer, chatThread);
  if (during.length > 0) return "during_chat";
  return after.length > 0 ? "after_chat" : undefined;
}
