/*
 * Starts a chat with a customer, or resumes the one they have, with a first message from the
 * agent. The hook runs this as a mutation through startOnce, whose callbacks can recognize a chat
 * that an earlier attempt began although it seemed to fail. The mutation key holds the customer's
 * id, which lets separate components see the same loading state.
 */
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useRef } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { getErrorMessage } from "@/foundation/http/api-error";
import { createOnce } from "@/foundation/http/create-once";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { getCustomerChatId } from "@/services/agent-chat/customers/get-customer-chat-id";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";

interface FirstMessage {
  customerId: string;
  text: string;
}

/** A customer has one chat, so theirs is resumed if they have chatted before. */
async function startOrResumeChat({ customerId, text }: FirstMessage): Promise<ThreadRef> {
  const customer = readCustomer(customerId);
  // The groups and the existing chat come from the customer's record, so nothing is sent without
  // it.
  if (!customer) throw new Error("The customer is no longer listed");
  const event = { type: "message", visibility: "all", custom_id: crypto.randomUUID(), text } as const;
  // Both requests share this part; resuming adds the chat's id, while starting adds the customer
  // as a user.
  const chat = { access: { group_ids: customer.group_ids ?? [] }, thread: { events: [event] } };
  const chatId = getCustomerChatId(customer);
  if (chatId) {
    const { thread_id } = await unwrap(chatsClient().resumeChat({ chat: { ...chat, id: chatId } }));
    return { chatId, threadId: thread_id };
  }
  const users = [{ id: customerId, type: "customer" as const }];
  const { chat_id, thread_id } = await unwrap(chatsClient().startChat({ chat: { ...chat, users } }));
  return { chatId: chat_id, threadId: thread_id };
}

interface StartedChat extends ThreadRef {
  /** It was started by an attempt that seemed to have failed, and with the message of then. */
  hasEarlierMessage?: true;
}

const fetchNewestChat = async ({ customerId }: FirstMessage) =>
  (await unwrap(customersClient().get({ id: customerId }))).chats?.[0];

/**
 * The mark is the thread id of the newest chat, and find looks for a thread that differs from it.
 * If the mark is "T1" and the newest thread is now "T2" with the same text in a message, "T2" is
 * the chat that was started; if it is still "T1", there is nothing to find.
 */
const startOnce = createOnce({
  create: (message: FirstMessage): Promise<StartedChat> => startOrResumeChat(message),
  getMark: async (message) => (await fetchNewestChat(message))?.thread_id,
  /** The chat that the customer has by now, if it has begun with this message. */
  async find(message, earlierThreadId): Promise<StartedChat | undefined> {
    const chat = await fetchNewestChat(message);
    if (!chat || chat.thread_id === earlierThreadId) return undefined;
    const { thread } = await unwrap(chatsClient().getChat({ chat_id: chat.chat_id }));
    // A new thread alone proves nothing, since the customer may have begun it. Only a message with
    // exactly this text makes it count.
    const isStarted = thread?.events?.some((event) => event.type === "message" && event.text === message.text);
    return isStarted ? { chatId: chat.chat_id, threadId: chat.thread_id } : undefined;
  },
  update: async (chat): Promise<StartedChat> => ({ ...chat, hasEarlierMessage: true }),
});

export const describeStartFailure = (error: unknown): string =>
  `Failed to start chat. ${getErrorMessage(error, "Please try again.")}`;

/** `startChat` shows its own error, and then resolves to undefined. `isLoading` is shared by all callers for a customer. */
export function useStartChatWithCustomer(customerId: string) {
  const mutationKey = ["start-chat", customerId];
  // A ref keeps the attempt across renders without causing one. It belongs to one component,
  // unlike the loading state.
  const attempt = useRef<unknown>(undefined);
  const { mutateAsync } = useMutation({
    mutationKey,
    mutationFn: (text: string) => startOnce({ customerId, text }, attempt),
  });
  async function startChat(message: string): Promise<ThreadRef | undefined> {
    try {
      return await mutateAsync(message);
    } catch (error) {
      showToast({ kind: "error", content: describeStartFailure(error) });
      return undefined;
    }
  }
  // startChatOrThrow rejects without a toast, so its callers have to handle the error themselves.
  return { startChat, startChatOrThrow: mutateAsync, isLoading: useIsMutating({ mutationKey }) > 0 };
}
