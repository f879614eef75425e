/*
 * Works out a customer's live view from the stored record and their chat, without changing either.
 * `listVisitors` does the same for everybody online.
 */
import { type Customer, type CustomerChat, CustomerStatus } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../core/workspace";
import { findAssignee, findCustomer, getThreads, type StoredChat } from "../chats/stored-chat";

/**
 * The order of the checks matters: being offline outranks any chat, and a closed chat outranks a
 * queue.
 */
function getStatus({ online, state }: Customer, chat: StoredChat | undefined): CustomerStatus {
  if (!online) return CustomerStatus.Offline;
  // Without a chat, only an invitation survives from the stored state.
  if (!chat) return state === CustomerStatus.Invited ? state : CustomerStatus.Browsing;
  if (!chat.thread.active) return CustomerStatus.ChatClosed;
  if (chat.thread.queue) return CustomerStatus.Queued;
  const lastMessage = chat.lastEvents.message?.event;
  const waits = lastMessage?.author_id === findCustomer(chat)?.id;
  // A last message from the customer means waiting only if somebody is assigned; otherwise the
  // status stays at chatting.
  return findAssignee(chat) && waits ? CustomerStatus.WaitingForReply : CustomerStatus.Chatting;
}

/** The customer with what their chat adds to the record. */
export function describeCustomer(customer: Customer, chat: StoredChat | undefined): Customer {
  const chats: CustomerChat[] = chat
    ? [{ chat_id: chat.id, thread_id: chat.thread.id, last_thread_started_at: chat.thread.created_at }]
    : [];
  return {
    ...customer,
    type: "customer",
    state: getStatus(customer, chat),
    chats,
    group_ids: chat?.access.group_ids ?? [0],
    statistics: { ...customer.statistics, threads_count: chat ? getThreads(chat).length : 0 },
  };
}

/** Everybody who is on the website now. */
export function listVisitors({ customers, chats }: Workspace): Customer[] {
  // Indexes chats by customer once, which saves a search through all chats for each visitor.
  const chatOf = new Map([...chats.values()].map((chat) => [findCustomer(chat)?.id, chat]));
  return [...customers.values()]
    .filter(({ online }) => online)
    .map((customer) => describeCustomer(customer, chatOf.get(customer.id)));
}
