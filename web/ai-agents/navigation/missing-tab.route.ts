import { type ClientLoaderFunctionArgs, data, redirect } from "react-router";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/get-ai-agent-paths";
import { hasScreen } from "./missing-screens";

/** Leads from a tab without a screen to the first one that has any. Remove it together with the last missing tab. */
export function clientLoader({ params }: ClientLoaderFunctionArgs) {
  const tab = Object.values(AiAgentTab).find(({ id }) => hasScreen(id));
  if (!tab || !params.agentId) throw data(null, { status: 404 });
  return redirect(getAiAgentPaths().agent(params.agentId, tab.path));
}

export default function MissingTab() {
  return null;
}
