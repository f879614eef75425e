import { redirect } from "react-router";
import { buildWebsiteFlowRoutes } from "@/channels/websites/flow/website-flow-context";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";

const getSalesPath = (agentId: string): string => getAiAgentPaths().agent(agentId, AiAgentTab.sales.path);

/** The steps that add a store and its chat widget, below the agent's sales. */
export function getAgentWebsiteRoutes(agentId: string) {
  const salesPath = getSalesPath(agentId);
  return buildWebsiteFlowRoutes(`${salesPath}/website`, salesPath);
}

/** A loader that leads to the agent's first page where the sales section is switched off. */
export const requireSalesSection = (load?: (agentId: string) => Promise<unknown>) =>
  signedInLoader(async ({ params: { agentId = "" } }) => {
    if (!environmentFlags().isEnabled(EnvironmentFlag.AiAgentsSalesSection))
      return redirect(getAiAgentPaths().agent(agentId));
    await load?.(agentId);
    return null;
  });
