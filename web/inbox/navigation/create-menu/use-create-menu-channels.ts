import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { IconComponent } from "@/icons/icon-component";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Link } from "@/icons/lib/Link";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { useIsAppInstalled } from "@/services/applications/use-installed-apps";
import { type ChannelStatus, toChannelStatusId } from "@/services/channels/use-channel-statuses";
import {
  getIntegratedChatChannelAppId,
  getIntegratedChatChannelName,
} from "@/services/configuration/properties/integrated-chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

export interface CreateMenuChannel {
  /** Also the id of its status and of its entry in the settings navigation. */
  key: ChannelStatus["id"] | "chat-page";
  label: string;
  description: string;
  icon: IconComponent;
  navigationPath: string;
  /** For analytics. */
  channelName: string;
  withDivider?: boolean;
}

const OWN_CHANNELS: CreateMenuChannel[] = [
  {
    key: "website-widget",
    label: "Website widget",
    description: "Chat with website visitors",
    icon: ChatModernWindow,
    navigationPath: SettingsPaths.WEBSITES,
    channelName: "website",
  },
  {
    key: "email",
    label: "Email",
    description: "Turn emails into tickets",
    icon: EmailLetter,
    navigationPath: SettingsPaths.EMAIL_FORWARDING,
    channelName: "email",
  },
  {
    key: "chat-page",
    label: "Chat page",
    description: "Chat without a website",
    icon: Link,
    navigationPath: SettingsPaths.CHAT_PAGE,
    channelName: "chat_page",
    withDivider: true,
  },
];

function toEntry(channel: ChatChannel): CreateMenuChannel {
  const label = getIntegratedChatChannelName(channel);
  return {
    key: toChannelStatusId(channel),
    label,
    description: `${channel === "twilio" ? "SMS" : label} chats in your inbox`,
    icon: getChannelIcon(channel),
    navigationPath: SettingsPaths.CHANNEL(channel),
    channelName: channel,
  };
}

const useIsInstalled = (channel: ChatChannel) =>
  useIsAppInstalled({ id: getIntegratedChatChannelAppId(channel), optimistic: true });

export function useCreateMenuChannels(): CreateMenuChannel[] {
  const isNewWorkspace = usePermission(Permission.AccessToZideVazOnly);
  const messaging: [ChatChannel, boolean][] = [
    ["messenger", true],
    ["whatsapp", useIsInstalled("whatsapp") && isNewWorkspace],
    ["twilio", useIsInstalled("twilio")],
    ["instagram", useIsInstalled("instagram")],
    ["telegram", useIsInstalled("telegram")],
  ];
  return [...OWN_CHANNELS, ...messaging.filter(([, isShown]) => isShown).map(([channel]) => toEntry(channel))];
}
