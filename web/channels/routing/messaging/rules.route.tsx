/*
 * Hands the messaging rules list to the adapter wrapper as its screen.
 */
import { ChannelRulesList } from "./ChannelRulesList";
import { WithChannelAdapter } from "./WithChannelAdapter";

export default function ChannelRulesRoute() {
  return <WithChannelAdapter screen={ChannelRulesList} />;
}
