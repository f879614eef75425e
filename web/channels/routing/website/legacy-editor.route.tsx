import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { WebsiteRuleEditor } from "./editor/WebsiteRuleEditor";

export default function LegacyRuleEditorRoute() {
  return <WebsiteRuleEditor backPath={chatRoutingPaths.base} showChannelBlock={false} />;
}
