/*
 * Answers a text message that consists of a keyword. The chat's source tells which business number
 * was written to, and the first of that number's replies with a matching keyword is posted to the
 * chat as a system message. Chats from other channels, unknown numbers and other texts get no
 * reply and raise no error.
 */
import { SystemMessageType } from "@/services/agent-chat/chat.types";
import type { ChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import type { Backend } from "../../../core/backend";
import { postEvent, systemMessage } from "../../chats/events";
import type { StoredChat } from "../../chats/stored-chat";
import { CHANNEL_CLIENT_IDS } from "../channel-properties";

/** Texts back the number's automatic reply when a customer's whole message is one of its keywords. */
export function replyToKeyword(backend: Backend, chat: StoredChat, text: string): void {
  const source: ChatChannelMetadata & { client_id?: string } = chat.properties.source ?? {};
  if (source.client_id !== CHANNEL_CLIENT_IDS.sms) return;
  const number = backend.workspace.sms.numbers.find(
    ({ phone_number }) => phone_number === source.business_phone_number,
  );
  // " stop " matches the keyword "Stop", while "stop it" doesn't.
  const reply = number?.replies.find(({ keyword }) => keyword.toUpperCase() === text.trim().toUpperCase());
  if (reply)
    postEvent(backend, chat, systemMessage({ type: SystemMessageType.AutomationBotTextMessage, text: reply.message }));
}
