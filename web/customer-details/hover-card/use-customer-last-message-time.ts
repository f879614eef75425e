/*
 * Works out when a chat's customer last wrote, by finding the customer among the chat's users and
 * then their latest message among the thread's events.
 */
import { useChatUsers } from "@/services/agent-chat/chats/chat-records";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { threadQuery } from "@/services/agent-chat/threads/threads";

/** When the customer last wrote in a thread; without a message of theirs, the fallback (seconds since the epoch). */
export function useCustomerLastMessageTime(chatId: string, threadId: string, fallbackSeconds?: number) {
  // Both ids are needed before either query may run.
  const enabled = Boolean(chatId && threadId);
  const thread = threadQuery.useQuery({ chatId, threadId }, { enabled });
  const users = useChatUsers(chatId, { enabled });
  const customerId = users.data?.find(isCustomer)?.id;
  const events = useThreadEvents(chatId, threadId);
  // Searches from the end, so the newest match wins provided events are in time order.
  const message = customerId
    ? events.findLast((event) => isMessage(event) && event.author_id === customerId)
    : undefined;
  // Date takes milliseconds, so a fallback of 1700000000 becomes 1700000000000. A fallback of 0
  // counts as none.
  const time = message?.created_at ?? (fallbackSeconds && fallbackSeconds * 1000);
  return { data: time ? new Date(time) : undefined, isLoading: thread.isLoading || users.isLoading };
}
