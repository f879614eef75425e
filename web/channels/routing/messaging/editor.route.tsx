import { ChannelRuleEditor } from "./ChannelRuleEditor";
import { WithChannelAdapter } from "./WithChannelAdapter";

export default function ChannelRuleEditorRoute() {
  return <WithChannelAdapter screen={ChannelRuleEditor} />;
}
