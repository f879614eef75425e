/*
 * Stores each channel's connection state in the workspace's license properties, under the
 * channel's client id, and reads it back from there.
 */
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import { CHAT_CHANNELS } from "@/services/channels/chat-channels";
import type { Workspace } from "../../core/workspace";

const { omnichannels } = config;

export const CHANNEL_CLIENT_IDS = {
  whatsapp: omnichannels.whatsappClientId,
  messenger: omnichannels.facebookMessengerClientId,
  instagram: omnichannels.instagramClientId,
  telegram: omnichannels.telegramClientId,
  twilio: omnichannels.twilioClientId,
  sms: omnichannels.smsClientId,
};
export const channelName = z.enum(CHAT_CHANNELS);
export type ChannelName = z.output<typeof channelName>;

export interface ChannelError {
  code: string;
  meta: Record<string, string>;
}

/** Writes a channel's state into the license properties. A channel that was ever connected stays onboarded. */
export function publishChannelState(
  { licenseProperties }: Workspace,
  channel: ChannelName,
  connected: boolean,
  error?: ChannelError,
): void {
  const namespace = CHANNEL_CLIENT_IDS[channel];
  // Has to read the old entry before the next line replaces it.
  const onboarded = connected || licenseProperties[namespace]?.onboarded === true;
  // Replaces the entry as a whole, so publishing without an error clears an earlier one. The empty
  // string counts as no error where assets are listed.
  licenseProperties[namespace] = { onboarded, connected, error: error ? JSON.stringify(error) : "" };
}

/** A business that has moved from the legacy products connects its channels once more. */
export function describeChannel({ licenseProperties, options }: Workspace, channel: ChannelName) {
  // A channel that was never published has no entry, which reads as neither onboarded nor
  // connected. A business that moved 0 hours ago still needs the setup, as only `undefined` means
  // that it didn't move.
  const properties = licenseProperties[CHANNEL_CLIENT_IDS[channel]];
  const onboarded = properties?.onboarded === true;
  return {
    onboarded,
    connected: properties?.connected === true,
    setup_required: !onboarded && options.movedHoursAgo !== undefined,
  };
}
