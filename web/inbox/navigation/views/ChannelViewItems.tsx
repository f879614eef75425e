import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { getChannelPromoPath, getChatPath } from "@/foundation/paths/chat-paths";
import { FrameLink } from "@/routing/FrameLink";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { useIsAppInstalled } from "@/services/applications/use-installed-apps";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import {
  getIntegratedChatChannelAppId,
  getIntegratedChatChannelName,
} from "@/services/configuration/properties/integrated-chat-channel";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useInboxNavigation } from "../use-inbox-navigation-state";

/** Messenger comes first, because `/inbox/views` opens it. */
const CHANNELS: ChatChannel[] = ["messenger", "whatsapp", "instagram", "telegram", "twilio", "sms"];

function ChannelViewItem({ channel }: { channel: ChatChannel }) {
  const { listPath } = useInboxNavigation();
  const isInstalled = useIsAppInstalled({ id: getIntegratedChatChannelAppId(channel) });
  const { isOnboarded, isLoading, isError } = useIsChatChannelConfigured(channel);
  if (!isInstalled) return null;

  const chatsPath = getChatPath(channel);
  const setUpPath = getChannelPromoPath(channel);
  // A disconnected channel may still have open chats. Its list goes on to the setup screen when it is empty.
  const mayHaveChats = isOnboarded || isLoading || isError;
  return (
    <SideNavigationItem
      as={FrameLink}
      to={mayHaveChats ? chatsPath : setUpPath}
      prefetch="intent"
      label={getIntegratedChatChannelName(channel)}
      leftNode={{ kind: "icon", source: getChannelIcon(channel) }}
      active={listPath === chatsPath || listPath === setUpPath}
    />
  );
}

/** One view per messaging channel: its chats, or its setup screen until it is connected. */
export function ChannelViewItems() {
  const hasSms = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  return CHANNELS.filter((channel) => channel !== "sms" || hasSms).map((channel) => (
    <ChannelViewItem key={channel} channel={channel} />
  ));
}
