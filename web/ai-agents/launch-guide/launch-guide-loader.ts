import { redirect } from "react-router";
import { getAiAgentOverviewPath } from "@/services/ai-agents/agents/ai-agent-links";
import { resolveLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { signedInLoader } from "@/services/auth/signed-in-loader";

/** A finished guide gives way to the agent's overview. */
export const launchGuideTabLoader = signedInLoader(async ({ params: { agentId = "" } }) =>
  (await resolveLaunchGuideVisibility(agentId)) ? null : redirect(getAiAgentOverviewPath(agentId)),
);
