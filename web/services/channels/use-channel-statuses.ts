/*
 * Brings the website widget, e-mail and the integrated chat channels into one list of statuses of
 * the same shape. The widget and e-mail each have a hook that combines a permission with queries,
 * while the chat channels come as maps by channel and are turned into entries here. Memoized parts
 * keep the list's identity until a status changes, and the lookups at the end work on that list.
 */
import { useMemo } from "react";
import type { ChatChannel } from "../agent-chat/chats/chat-channel";
import { licenseInfoQuery } from "../agent-chat/license-info.get";
import { licenseQuery } from "../fernholt/licenses/licenses.get";
import { licensesQuery } from "../fernholt/licenses/licenses.list";
import { Permission } from "../permissions/permissions";
import { usePermission } from "../permissions/use-permission";
import { inactiveWebsitesQuery } from "../websites/inactive-websites.get";
import { CHAT_CHANNELS } from "./chat-channels";
import { useChatChannelsStatus } from "./use-chat-channels-status";

export interface ChannelStatus {
  id: "website-widget" | "email" | "facebook-messenger" | Exclude<ChatChannel, "messenger">;
  /** The channel can receive conversations. */
  isActive: boolean;
  isLoading: boolean;
  /** Its state isn't known: it failed to load, or isn't for somebody without chats or, for e-mail, without tickets. */
  isError: boolean;
}

/**
 * Messenger is the one channel with another id here; "sms", for example, stays "sms".
 */
export const toChannelStatusId = (channel: ChatChannel): ChannelStatus["id"] =>
  channel === "messenger" ? "facebook-messenger" : channel;

function useWebsiteStatus(): ChannelStatus {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const license = licenseInfoQuery.useQuery(undefined, { enabled: hasChats });
  // Waits for the license id, so the two requests run one after the other.
  const websites = inactiveWebsitesQuery.useQuery(undefined, { enabled: Boolean(license.data?.license_id) });
  const isActive = websites.data?.channel.active ?? false;
  // A disabled query without data stays pending, so without the hasChats check the widget would
  // load forever for somebody without chats.
  const isLoading = (hasChats && license.isPending) || websites.isLoading;
  // isLoadingError stands for a failed first load. A failed refetch keeps the earlier data and
  // isn't reported as an error.
  const isError = !hasChats || license.isLoadingError || websites.isLoadingError;
  return useMemo(() => ({ id: "website-widget", isActive, isLoading, isError }), [isActive, isLoading, isError]);
}

function useEmailStatus(): ChannelStatus {
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  const { data: ids, isLoading, isLoadingError } = licensesQuery.useQuery({ enabled: hasTickets });
  // Reads the first license from the cache without ever requesting it, so e-mail counts as
  // inactive until that entry is filled elsewhere.
  const { data: license } = licenseQuery.useQuery(ids?.[0] ?? "", { enabled: false });
  const isActive = license?.flags?.defaultInboxUsed ?? false;
  const isError = !hasTickets || isLoadingError;
  return useMemo(() => ({ id: "email", isActive, isLoading, isError }), [isActive, isLoading, isError]);
}

export function useChannelStatuses(): ChannelStatus[] {
  const website = useWebsiteStatus();
  const email = useEmailStatus();
  const { connected, loading, error } = useChatChannelsStatus();
  return useMemo(() => {
    const chatChannels = CHAT_CHANNELS.map((channel) => ({
      id: toChannelStatusId(channel),
      isActive: connected[channel],
      isLoading: loading[channel],
      isError: error[channel],
    }));
    return [website, email, ...chatChannels];
  }, [website, email, connected, loading, error]);
}

export const useChannelStatus = (id: ChannelStatus["id"]): ChannelStatus | undefined =>
  useChannelStatuses().find((status) => status.id === id);

/**
 * isLoading stays true while any status loads, even if an active channel has already been found.
 */
export function useHasAnyChannelInstalled(): { hasAnyChannelInstalled: boolean; isLoading: boolean } {
  const statuses = useChannelStatuses();
  return {
    hasAnyChannelInstalled: statuses.some(({ isActive }) => isActive),
    isLoading: statuses.some(({ isLoading }) => isLoading),
  };
}
