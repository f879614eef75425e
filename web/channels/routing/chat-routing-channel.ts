/*
 * Defines the channels whose chats can be routed and gives each a label and an icon. The website
 * widget stands apart from the messaging channels: the type guard below separates the two, sending
 * the widget to a fixed label and icon and the others to the shared channel helpers.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Chats } from "@/icons/lib/Chats";
import { getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import {
  MESSAGING_ROUTING_CHANNELS,
  type MessagingRoutingChannel,
} from "@/services/channel-routing/channel-routing.types";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";

export const ChatRoutingChannel = {
  WebsiteWidget: "website-widget",
  Messenger: "messenger",
  WhatsApp: "whatsapp",
  Twilio: "twilio",
  Sms: "sms",
  Instagram: "instagram",
  Telegram: "telegram",
} as const;
export type ChatRoutingChannel = (typeof ChatRoutingChannel)[keyof typeof ChatRoutingChannel];

/**
 * Keeps the order of the object above, so the website widget comes first.
 */
export const CHAT_ROUTING_CHANNELS = Object.values(ChatRoutingChannel);

/** The query parameters of chat routing links: which channel to open, and which control led there. */
export const CHANNEL_PARAM = "channel";
export const SOURCE_PARAM = "source";

/**
 * Takes `unknown`, so a raw route or query parameter can be tested without a cast.
 */
export const isMessagingRoutingChannel = (value: unknown): value is MessagingRoutingChannel =>
  MESSAGING_ROUTING_CHANNELS.some((channel) => channel === value);

export const getRoutingChannelLabel = (channel: ChatRoutingChannel): string =>
  isMessagingRoutingChannel(channel) ? getIntegratedChatChannelName(channel) : "Website widget";

export const getRoutingChannelIcon = (channel: ChatRoutingChannel): IconComponent =>
  isMessagingRoutingChannel(channel) ? getChannelIcon(channel) : Chats;
