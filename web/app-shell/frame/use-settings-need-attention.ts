import { useApiAccessNeedsAttention } from "@/integrations/api-access/use-needs-attention";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";

/** Whether a customer channel is broken or the chat widget is on no website. An unknown state counts as a good one. */
function useChannelsNeedAttention(enabled: boolean): boolean {
  const { data: websites } = inactiveWebsitesQuery.useQuery(undefined, { enabled });
  const channels = [
    useChatChannelErrorState("twilio", { enabled }),
    useChatChannelErrorState("messenger", { enabled }),
    useChatChannelErrorState("instagram", { enabled }),
    useChatChannelErrorState("whatsapp", { enabled }),
    useChatChannelErrorState("telegram", { enabled }),
    useChatChannelErrorState("sms", { enabled }),
  ];
  return enabled && (websites?.channel.active === false || channels.some(({ hasErrorConfig }) => hasErrorConfig));
}

/**
 * Whether the navigation should point to the settings. Legacy products show their own channels and scopes, and only
 * those who manage the channels can do something about them.
 */
export function useSettingsNeedAttention(): boolean {
  const hasOwnChannels = usePermission(Permission.AccessToZideVazOnly);
  const canManage = usePermission(Permission.ManageQuintaroApplications);
  const needChannelsAttention = useChannelsNeedAttention(hasOwnChannels && canManage);
  return useApiAccessNeedsAttention() || needChannelsAttention;
}
