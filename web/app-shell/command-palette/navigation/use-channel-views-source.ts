/*
 * Offers an inbox view for each installed messaging channel that the viewer may see. The channels'
 * status decides which are listed and where each one leads, and the memoized list is then searched
 * by keyword. Without access to messaging the list is empty.
 */
import { useMemo } from "react";
import { getChannelPromoPath, getChatPath } from "@/foundation/paths/chat-paths";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { useChannelsNeedingSetup } from "@/services/channels/use-channels-needing-setup";
import { useChatChannelsStatus } from "@/services/channels/use-chat-channels-status";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import type { NavigationEntry, SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

const SECTION = "Views";
const CHANNELS: ChatChannel[] = ["sms", "whatsapp", "messenger", "instagram", "telegram", "twilio"];

/** The inbox views of the installed messaging channels. A channel that isn't connected leads to its set-up. */
export function useChannelViewEntries(): NavigationEntry[] {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const hasSms = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  const { installed, onboarded } = useChatChannelsStatus();
  // Joined into a string because a dependency list compares strings by value: a new array with the
  // same channels doesn't rebuild the entries and their search index.
  const needingSetup = useChannelsNeedingSetup().channels.join();
  return useMemo(() => {
    if (!hasChats) return [];
    // Being installed is enough for the other channels, while "sms" also needs its environment
    // flag.
    const isShown = (channel: ChatChannel) => installed[channel] && (channel !== "sms" || hasSms);
    return CHANNELS.filter(isShown).map((channel): NavigationEntry => {
      const name = getIntegratedChatChannelName(channel);
      // A channel that was not onboarded but is among those needing set-up still opens its chat
      // view. Only a channel in neither group opens the promo page.
      const isConnected = onboarded[channel] || needingSetup.split(",").includes(channel);
      return {
        id: `inbox-chats-channel-${channel}`,
        name,
        description: SECTION,
        icon: getChannelIcon(channel),
        to: isConnected ? getChatPath(channel) : getChannelPromoPath(channel),
        keywords: [name, `${SECTION} ${name}`, `inbox ${name}`],
        viewKind: "chat",
      };
    });
  }, [installed, onboarded, needingSetup, hasChats, hasSms]);
}

export const useChannelViewsSource = (query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] =>
  useMatchingEntries(useChannelViewEntries(), query, { isEnabled: !isGoToCommandActive });
