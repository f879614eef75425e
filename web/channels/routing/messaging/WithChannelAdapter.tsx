/*
 * Reads the channel from the route and hands the matching adapter to the given screen, or
 * redirects to the website widget's rules when the channel cannot be shown.
 */
import type { ComponentType } from "react";
import { useParams } from "react-router";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { Redirect } from "@/routing/Redirect";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { ChatRoutingChannel, isMessagingRoutingChannel } from "../chat-routing-channel";
import { CHANNEL_RULE_ADAPTERS } from "./adapters";
import type { ChannelRuleAdapter } from "./channel-rule-adapter";

/** Renders a screen for the route's channel. Each adapter has hooks of its own, so another channel remounts it. */
export function WithChannelAdapter({ screen: Screen }: { screen: ComponentType<{ adapter: ChannelRuleAdapter }> }) {
  const { channel } = useParams();
  const hasSms = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  // Covers a missing or unknown channel, and SMS while its flag is off. The type guard also
  // narrows `channel`, which the adapter lookup below needs.
  if (!isMessagingRoutingChannel(channel) || (channel === ChatRoutingChannel.Sms && !hasSms))
    return <Redirect to={chatRoutingPaths.list(ChatRoutingChannel.WebsiteWidget)} />;
  return <Screen key={channel} adapter={CHANNEL_RULE_ADAPTERS[channel]} />;
}
