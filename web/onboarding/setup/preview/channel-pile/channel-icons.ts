/*
 * Finds a channel's icon: `isChannel` decides first, and only keys it rejects are looked up in the
 * local table.
 */
import type { IconComponent } from "@/icons/icon-component";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { getChannelIcon, isChannel } from "@/services/agent-chat/chats/chat-channel";

/**
 * Partial, because a key missing here gives undefined; ChannelPile then shows no icon.
 */
const OWN_ICONS: Partial<Record<string, IconComponent>> = { quintaro: ChatModernWindow, email: EmailLetter };

/** The icon of a channel that the set-up offers. */
export const getSetupChannelIcon = (channel: string): IconComponent | undefined =>
  isChannel(channel) ? getChannelIcon(channel) : OWN_ICONS[channel];
