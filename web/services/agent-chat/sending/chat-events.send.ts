import { newRequestId } from "@/foundation/async/request-id";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { EventVisibility, type SystemMessageType } from "../chat.types";

interface ChatMessage {
  chatId: string;
  text: string;
  visibility?: EventVisibility;
  /** Idempotency key: two sends with the same id create one message. */
  requestId?: string;
  formatting?: "commonmark";
}

interface SentMessage {
  /** The push for the message carries the same id. */
  requestId: string;
  eventId: string;
}

/** Sends the text as it was typed; a blank one isn't sent. */
export async function sendChatMessageEvent({
  chatId,
  text,
  visibility = EventVisibility.All,
  requestId = newRequestId(),
  formatting,
}: ChatMessage): Promise<SentMessage | undefined> {
  if (!text.trim()) return undefined;
  const properties = formatting && { properties: { chats: { formatting } } };
  // The request id comes back on this connection only; `custom_id` also reaches other tabs and fetched threads.
  const event = { type: "message" as const, text, visibility, custom_id: requestId, ...properties };
  const response = await agentChatRtm().send("send_event", { chat_id: chatId, event }, { requestId });
  return { requestId, eventId: response.event_id };
}

interface SystemMessage {
  chatId: string;
  text?: string;
  visibility?: EventVisibility;
  systemMessageType: SystemMessageType;
  text_vars?: Record<string, string>;
}

/** Sends a system message, by default visible to agents only. */
export async function sendSystemMessageEvent({
  chatId,
  text = "",
  visibility = EventVisibility.Agents,
  systemMessageType,
  text_vars,
}: SystemMessage): Promise<void> {
  if (text && !text.trim()) return;
  await agentChatRtm().send("send_event", {
    chat_id: chatId,
    event: {
      type: "system_message",
      text,
      visibility,
      system_message_type: systemMessageType,
      ...(text_vars && { text_vars }),
    },
  });
}

export async function sendTypingIndicatorEvent({
  chatId,
  isTyping,
  visibility = EventVisibility.All,
}: {
  chatId: string;
  isTyping: boolean;
  visibility?: EventVisibility;
}): Promise<void> {
  const request = { chat_id: chatId, is_typing: isTyping, visibility };
  await agentChatRtm().send("send_typing_indicator", request, { enableRetry: true });
}

interface SneakPeekMulticast {
  threadId: string;
  isTyping: boolean;
  message: string;
  /** The ids of the agents who see it. */
  recipients: string[];
}

export async function sendSneakPeekMulticast({
  threadId,
  isTyping,
  message,
  recipients,
}: SneakPeekMulticast): Promise<void> {
  await agentChatRtm().send("multicast", {
    recipients: { agents: { ids: recipients } },
    content: { agent_message_sneak_peek: true, is_typing: isTyping, thread_id: threadId, message },
  });
}
