/*
 * Gives a component the `source` properties of one chat, read from the chat cache, together with
 * the channel derived from them. Without a chat id the query is disabled.
 */
import { type ChatChannel, getChatChannel } from "./chat-channel";
import { chatQuery } from "./chat-records";

export interface InstagramProfile {
  ig_username?: string;
  ig_follower_count?: number;
  ig_is_verified_user?: boolean;
  ig_is_user_follow_business?: boolean;
  ig_is_business_follow_user?: boolean;
}

/** What a messaging channel records about a chat, in the chat's `source` properties. */
export interface ChatChannelMetadata extends InstagramProfile {
  sourceChatChannel?: ChatChannel;
  page_name?: string;
  page_id?: string;
  opted_in_for_page_id?: string;
  business_phone_number?: string;
  ig_account_id?: string;
  ig_business_account_username?: string;
  tg_bot_display_name?: string;
  /** Of the business's WhatsApp number. */
  phone_number_id?: string;
  whatsapp_user_id?: string;
  bot_id?: number;
  telegram_user_id?: string;
}

export function useChatChannelMetadata(chatId: string | undefined): ChatChannelMetadata {
  const { data: properties } = chatQuery.useSelection(chatId ?? "", (chat) => chat.properties, {
    enabled: Boolean(chatId),
  });
  // The derived channel comes last so that it wins over a `source` property of the same name.
  // Until the chat has data, the result is an object whose channel is undefined.
  return { ...properties?.source, sourceChatChannel: getChatChannel({ properties }) };
}
