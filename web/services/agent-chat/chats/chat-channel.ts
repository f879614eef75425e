import { memoizeWith } from "@/foundation/async/data";
import type { IconComponent } from "@/icons/icon-component";
import { InstagramColored } from "@/icons/lib/InstagramColored";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { Sms } from "@/icons/lib/Sms";
import { TelegramColored } from "@/icons/lib/TelegramColored";
import { TwilioColored } from "@/icons/lib/TwilioColored";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { type ClientType, getClientType } from "../../configuration/properties/client-types";
import { type ChatSummary, ChatViewType } from "../chat.types";
import { chatSummaryQuery } from "./chat-summaries";

/** The channels with a view of their own. Client type and view share their names. */
const CHANNEL_ICONS = {
  [ChatViewType.Messenger]: MessengerColored,
  [ChatViewType.Twilio]: TwilioColored,
  [ChatViewType.Sms]: Sms,
  [ChatViewType.WhatsApp]: WhatsAppColored,
  [ChatViewType.Instagram]: InstagramColored,
  [ChatViewType.Telegram]: TelegramColored,
} satisfies Partial<Record<ChatViewType, IconComponent>>;
export type ChatChannel = keyof typeof CHANNEL_ICONS;

export const isChannel = (name: string | undefined): name is ChatChannel =>
  name !== undefined && Object.hasOwn(CHANNEL_ICONS, name);

const findClientType = memoizeWith((clientId: string) => clientId, getClientType);

/** The application or channel that started a chat. */
export function getChatClientType({ properties }: Pick<ChatSummary, "properties">): ClientType | undefined {
  const clientId = properties?.source?.client_id;
  return typeof clientId === "string" ? findClientType(clientId) : undefined;
}

/** The channel that a chat came through; undefined for a chat on the business's own website. */
export function getChatChannel(chat: Pick<ChatSummary, "properties">): ChatChannel | undefined {
  const type = getChatClientType(chat);
  return isChannel(type) ? type : undefined;
}

export const getChannelIcon = (channel: ChatChannel): IconComponent => CHANNEL_ICONS[channel];

/** The chats that belong to a view: all of them, or those of its channel. */
export function filterByView(chatIds: readonly string[], view: ChatViewType): readonly string[] {
  if (!isChannel(view)) return chatIds;
  return chatIds.filter((id) => {
    const chat = chatSummaryQuery.read(id);
    return chat !== undefined && getChatChannel(chat) === view;
  });
}
