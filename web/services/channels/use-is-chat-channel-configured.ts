import type { ClientType } from "../configuration/properties/client-types";
import { EnvironmentFlag, useEnvironmentFlag } from "../flags/environment-flags.instance";
import { instagramInfoQuery } from "../instagram/info.get";
import { Permission } from "../permissions/permissions";
import { usePermission } from "../permissions/use-permission";
import { smsInfoQuery } from "../sms/info.get";
import { telegramInfoQuery } from "../telegram/info.get";
import { useChatChannelLicenseProperties } from "./use-chat-channel-license-properties";

export interface ChannelConfiguration {
  isOnboarded: boolean;
  isConnected: boolean;
  isLoading: boolean;
  isError: boolean;
}

/** For a query that is one of several sources: an unused one neither fetches nor causes a render. */
export const sourceOptions = (enabled: boolean) => ({ enabled, subscribed: enabled, retryOnMount: false });

/** Nothing is requested while the channel's flag is off. */
export function useSmsInfo(enabled: boolean) {
  const isAvailable = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  return smsInfoQuery.useQuery(undefined, sourceOptions(enabled && isAvailable));
}

/** Only the source of the given channel is requested, and none for somebody without chats. */
export function useIsChatChannelConfigured(channel: ClientType): ChannelConfiguration {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const infoQueries = {
    instagram: instagramInfoQuery.useQuery(undefined, sourceOptions(hasChats && channel === "instagram")),
    telegram: telegramInfoQuery.useQuery(undefined, sourceOptions(hasChats && channel === "telegram")),
    sms: useSmsInfo(hasChats && channel === "sms"),
  };
  const info =
    channel === "instagram" || channel === "telegram" || channel === "sms" ? infoQueries[channel] : undefined;
  const { isOnboarded, isConnected, isLoading, isError } = useChatChannelLicenseProperties(channel, {
    enabled: hasChats && !info,
  });
  if (!info) return { isOnboarded, isConnected, isLoading, isError: isError || !hasChats };
  return {
    isOnboarded: info.data?.onboarded ?? false,
    isConnected: info.data?.connected ?? false,
    isLoading: info.isLoading,
    isError: info.isLoadingError || !hasChats,
  };
}
