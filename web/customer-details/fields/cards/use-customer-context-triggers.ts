import { chatQuery } from "@/services/agent-chat/chats/chat-records";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { isMessageOrFile, isVisibleToCustomer } from "@/services/agent-chat/threads/chat-events";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import type { AutoExpansion } from "../../panel/details-card-context";

/** The values are persisted, so they must never change. */
const ContextTrigger = { MessagesExchanged: "messages-exchanged", ChatEnded: "chat-ended" } as const;

interface TriggerSource {
  location?: string;
  chatId?: string;
  threadId?: string;
  customerId?: string;
  /** Without it the conversation isn't followed, which spares a render for every message. */
  enabled: boolean;
}

/** The moments of an open chat at which an agent may have learned something worth noting. */
export function useCustomerContextTriggers({
  location = "",
  chatId = "",
  threadId = "",
  customerId = "",
  enabled,
}: TriggerSource): AutoExpansion {
  const isChat = location === "chats" && chatId !== "" && threadId !== "";
  const followed = isChat && enabled ? { chatId, threadId } : { chatId: "", threadId: "" };
  // The thread on screen fetches both.
  const { data: chat } = chatQuery.useQuery(followed.chatId, { enabled: false });
  const { data: thread } = threadQuery.useQuery(followed, { enabled: false });
  const events = useThreadEvents(followed.chatId, followed.threadId);
  const conversationKey = isChat ? `chat:${chatId}:${threadId}` : `${location}:${customerId}`;
  if (!chat || !thread || events.length === 0) return { conversationKey };

  const authorId = chat.users.find(isCustomer)?.id;
  const hasMessage = (isFromCustomer: boolean) =>
    events.some(
      (event) =>
        isMessageOrFile(event) && isVisibleToCustomer(event) && (event.author_id === authorId) === isFromCustomer,
    );
  const activeTriggers: string[] = [];
  if (hasMessage(true) && hasMessage(false)) activeTriggers.push(ContextTrigger.MessagesExchanged);
  if (!thread.active) activeTriggers.push(ContextTrigger.ChatEnded);
  return { conversationKey, activeTriggers };
}
