import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { ChatRoutingChannel } from "../chat-routing-channel";
import { WebsiteRuleEditor } from "./editor/WebsiteRuleEditor";

export default function WebsiteRuleEditorRoute() {
  return <WebsiteRuleEditor backPath={chatRoutingPaths.list(ChatRoutingChannel.WebsiteWidget)} showChannelBlock />;
}
