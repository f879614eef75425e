/*
 * Answers whether the workspace has at least one working chat channel, once as a promise and once
 * as a hook. The promise checks the website widget and the integrated channels side by side and
 * asks, for each channel, the query that holds its state. The hook draws the same answer from the
 * channel statuses instead of making checks of its own.
 */
import type { ChatChannel } from "../agent-chat/chats/chat-channel";
import { licenseInfoQuery } from "../agent-chat/license-info.get";
import { getIntegratedChatChannelClientId } from "../configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "../configuration/properties/properties.list-license";
import { EnvironmentFlag, environmentFlags } from "../flags/environment-flags.instance";
import { instagramInfoQuery } from "../instagram/info.get";
import { lacksPermission, Permission } from "../permissions/permissions";
import { usePermission } from "../permissions/use-permission";
import { smsInfoQuery } from "../sms/info.get";
import { telegramInfoQuery } from "../telegram/info.get";
import { inactiveWebsitesQuery } from "../websites/inactive-websites.get";
import { CHAT_CHANNELS } from "./chat-channels";
import { useChannelStatuses } from "./use-channel-statuses";
import { parseChannelLicenseProperties } from "./use-chat-channel-license-properties";

async function isWidgetActive(): Promise<boolean> {
  const { license_id } = await licenseInfoQuery.ensure();
  // Without a license id the websites aren't requested, and the widget counts as inactive.
  return Boolean(license_id) && (await inactiveWebsitesQuery.ensure()).channel.active;
}

async function isConnected(channel: ChatChannel): Promise<boolean> {
  if (channel === "instagram") return (await instagramInfoQuery.ensure()).connected;
  if (channel === "telegram") return (await telegramInfoQuery.ensure()).connected;
  if (channel === "sms") {
    // With the flag off this is false before anything is requested from the SMS service.
    return environmentFlags().isEnabled(EnvironmentFlag.SmsNative) && (await smsInfoQuery.ensure()).connected;
  }
  // The other channels keep their state in the license properties. The client id is both the
  // namespace to request and the key to read in the result.
  const clientId = getIntegratedChatChannelClientId(channel);
  return parseChannelLicenseProperties(await licensePropertiesQuery.ensure({ namespace: clientId }), clientId)
    .isConnected;
}

/**
 * Whether customers can reach the workspace in a chat. A channel whose state can't be read doesn't count. Somebody
 * without chats can read none, and is told nothing about missing ones.
 */
export async function hasConnectedChatChannel(): Promise<boolean> {
  if (lacksPermission(Permission.MessagingModuleAccess)) return true;
  // A plain Promise.all would reject as soon as one request failed, even with another channel
  // connected.
  const checks = await Promise.allSettled([isWidgetActive(), ...CHAT_CHANNELS.map(isConnected)]);
  return checks.some((check) => check.status === "fulfilled" && check.value);
}

/** As `hasConnectedChatChannel`; false until the channels have loaded. */
export function useHasConnectedChatChannel(): boolean {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  // E-mail is among the statuses but isn't a chat, so an account with only e-mail active gets
  // false.
  const isConnected = useChannelStatuses().some(({ id, isActive }) => id !== "email" && isActive);
  return isConnected || !hasChats;
}
