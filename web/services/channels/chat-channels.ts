import type { ChatChannel } from "../agent-chat/chats/chat-channel";

/** The integrated chat channels, by `ClientType`, in the order in which screens list them. */
export const CHAT_CHANNELS: readonly ChatChannel[] = [
  "whatsapp",
  "messenger",
  "twilio",
  "instagram",
  "telegram",
  "sms",
];
