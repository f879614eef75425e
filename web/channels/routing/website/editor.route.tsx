/*
 * Serves the website widget's rule editor. The route's loader runs before the page renders, and
 * the back path leads to the widget's rules list.
 */
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { ChatRoutingChannel } from "../chat-routing-channel";
import { loadCurrentRules } from "./editor/load-current-rules";
import { WebsiteRuleEditor } from "./editor/WebsiteRuleEditor";

export const loader = loadCurrentRules;

export default function WebsiteRuleEditorRoute() {
  return <WebsiteRuleEditor backPath={chatRoutingPaths.list(ChatRoutingChannel.WebsiteWidget)} showChannelBlock />;
}
