/*
 * Opens the shared website rule editor under the legacy paths, without a channel block and after
 * the rules are fetched.
 */
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { loadCurrentRules } from "./editor/load-current-rules";
import { WebsiteRuleEditor } from "./editor/WebsiteRuleEditor";

export const loader = loadCurrentRules;

export default function LegacyRuleEditorRoute() {
  return <WebsiteRuleEditor backPath={chatRoutingPaths.base} showChannelBlock={false} />;
}
