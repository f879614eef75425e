import { getConfig } from "@/foundation/config/config.instance";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import type { ChatChannel } from "../agent-chat/chats/chat-channel";

const providers = () => getConfig().channelProviders;

/** The help center's article on connecting a channel. */
export const channelHelpUrl = (channel: ChatChannel) => helpArticleUrl(`connecting-${channel}`);

export const whatsAppManagerUrl = () =>
  `${providers().metaBusinessSuite}latest/whatsapp_manager/phone_numbers/?tab=phone-numbers&nav_ref=whatsapp_manager`;

export const whatsAppChatLink = (phoneNumber: string) => providers().whatsAppChat + phoneNumber.replace(/\D/g, "");

export const messengerChatLink = (pageId: string) => providers().messengerChat + encodeURIComponent(pageId);

export const facebookPageImageUrl = (pageId: string) => `${providers().metaGraph}${encodeURIComponent(pageId)}/picture`;

export const instagramProfileLink = (username: string) => providers().instagram + encodeURIComponent(username);

/** The service returns a bot's username with or without an at sign. */
export const toBareUsername = (username: string) => username.trim().replace(/^@/, "").trim();

export function telegramBotLink(username: string): string | undefined {
  const name = toBareUsername(username);
  return name ? providers().telegram + name : undefined;
}

/** Opens the chat with BotFather, with the command typed in. */
export const botFatherLink = (command: "/newbot" | "/mybots") => `${providers().telegram}BotFather?text=${command}`;
