/*
 * Records in the cached license properties that a channel was connected or disconnected, and then
 * invalidates them so that the server's state replaces the patch.
 */
import type { ClientType } from "../configuration/properties/client-types";
import { getIntegratedChatChannelClientId } from "../configuration/properties/integrated-chat-channel";
import { licensePropertiesQuery } from "../configuration/properties/properties.list-license";

/* For the channels whose state is in the license properties. The patch switches the screens at once. */

async function markChannel(channel: ClientType, change: { connected: boolean; onboarded?: true }): Promise<void> {
  const namespace = getIntegratedChatChannelClientId(channel);
  const request = { namespace };
  // With nothing cached yet, an empty entry gives the updater below an object to spread.
  if (!licensePropertiesQuery.read(request)) licensePropertiesQuery.set(request, {});
  // Other namespaces and the channel's other properties survive the merge. Disconnecting turns {
  // connected: true, onboarded: true } into { connected: false, onboarded: true }.
  licensePropertiesQuery.update(request, (all) => ({ ...all, [namespace]: { ...all[namespace], ...change } }));
  await licensePropertiesQuery.invalidate(request);
}

export const refreshChannel = (channel: ClientType) =>
  licensePropertiesQuery.invalidate({ namespace: getIntegratedChatChannelClientId(channel) });

export const markChannelConnected = (channel: ClientType) => markChannel(channel, { connected: true, onboarded: true });

export const markChannelDisconnected = (channel: ClientType) => markChannel(channel, { connected: false });
