import type { ChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import type { Workspace } from "../../../core/workspace";
import type { StoredChat } from "../../chats/stored-chat";

/** Whether the chat's customer is blocked on the WhatsApp number or Telegram bot that they write to. */
export function isBlockedOnChannel({ whatsapp, telegram }: Workspace, chat: StoredChat): boolean {
  const source: ChatChannelMetadata = chat.properties.source ?? {};
  const { phone_number_id = "", whatsapp_user_id = "", bot_id = 0, telegram_user_id = "" } = source;
  return Boolean(
    whatsapp.bannedUsers.get(phone_number_id)?.includes(whatsapp_user_id) ||
      telegram.bannedUsers.get(bot_id)?.includes(telegram_user_id),
  );
}
