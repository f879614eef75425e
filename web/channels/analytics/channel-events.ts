/*
 * Sends the analytics events of the channel screens, one kind for button clicks and one for setup
 * steps. Both put the channel, action and location in a flat object and let the caller's extra
 * fields join them.
 */
import { metaStorage } from "@/foundation/storage/meta.instance";
import { track } from "@/services/analytics/analytics.instance";
import type { EventProperties } from "@/services/analytics/product/tracking-plan-client";

export const ChannelAnalyticsAction = {
  Connect: "connect",
  DismissReminder: "dismiss_reminder",
  Disconnect: "disconnect",
  Reconnect: "reconnect",
  RequestEarlyAccess: "request_early_access",
  SetupAccount: "setup_account",
  Verify: "verify",
  AddNewNumber: "add_new_number",
  PortNumber: "port_number",
  ManageAccess: "manage_access",
  DisconnectAccount: "disconnect_account",
  ContactSupport: "contact_support",
  ContactAdmin: "contact_admin",
  HelpCenter: "help_center",
  Test: "test",
  Setup: "setup",
} as const;
/**
 * Shares its name with the constant, so one import serves as both value and type, and plain
 * strings such as "test" are accepted too.
 */
export type ChannelAnalyticsAction = (typeof ChannelAnalyticsAction)[keyof typeof ChannelAnalyticsAction];

export function trackChannelButtonClicked(
  channel: string,
  action: ChannelAnalyticsAction,
  location: string,
  extra?: EventProperties,
): void {
  // Turns null into undefined when there is no stored source.
  const source = metaStorage().getEntranceSource() ?? undefined;
  // `extra` comes last, so it can replace any field before it.
  track().channelButtonClicked({ channel_name: channel, action, location, reporting_source: source, ...extra });
}

/** The fields of `context` are sent at the top level, like the others. */
export function trackChannelSetupEvent(
  channel: string,
  action: ChannelAnalyticsAction,
  location: string,
  extra?: EventProperties,
  context?: EventProperties,
): void {
  // If a key is in both, `extra` wins over `context`.
  track().channelSetupEventTriggered({ channel_name: channel, action, location, ...context, ...extra });
}
