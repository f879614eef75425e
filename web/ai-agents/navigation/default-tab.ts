/*
 * Turns an agent id into the path of its default tab. Whether the launch guide is visible must be
 * settled first, because the choice of tab depends on it.
 */
import { getDefaultAiAgentTabPath } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { resolveLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";

/** The page that an agent opens on. */
export async function resolveDefaultTabPath(agentId: string): Promise<string> {
  const shouldShowLaunchGuide = await resolveLaunchGuideVisibility(agentId);
  return getAiAgentPaths().agent(agentId, getDefaultAiAgentTabPath({ shouldShowLaunchGuide }));
}
