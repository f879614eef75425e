import type { LoaderFunctionArgs } from "react-router";
import { noop } from "@/foundation/async/noop";
import { isMessagingRoutingChannel } from "../chat-routing-channel";
import { CHANNEL_RULE_ADAPTERS } from "./adapters";
import { ChannelRuleEditor } from "./ChannelRuleEditor";
import { WithChannelAdapter } from "./WithChannelAdapter";

/** The form keeps the values that it starts with, so stale rules are replaced before it renders. */
export async function loader({ params: { channel } }: LoaderFunctionArgs): Promise<null> {
  if (!isMessagingRoutingChannel(channel)) return null;
  const { rulesQuery } = CHANNEL_RULE_ADAPTERS[channel].routing;
  if (rulesQuery.read()) await rulesQuery.fetch().catch(noop);
  return null;
}

export default function ChannelRuleEditorRoute() {
  return <WithChannelAdapter screen={ChannelRuleEditor} />;
}
