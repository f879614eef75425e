/*
 * Redirects a link that names no agent to the playground of the oldest one, or to the nearest page
 * the person can use. The query of the link is kept whichever target is chosen.
 */
import { redirect } from "react-router";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPlaygroundPath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { checkPermission, Permission } from "@/services/permissions/permissions";

/**
 * The checks run from the cheapest refusal to the agent list, which is only requested once
 * permission and flag allow the playground. The returned path must have no query, as the loader
 * appends one.
 */
async function findPlayground(): Promise<string> {
  const { section, copilotKnowledge } = getAiAgentPaths();
  if (!(await checkPermission(Permission.MessagingModuleMembership))) return copilotKnowledge;
  if (!environmentFlags().isEnabled(EnvironmentFlag.AiAgentPlayground)) return section;
  const agentId = getOldestAiAgentId(await aiAgentsQuery.ensure());
  return agentId ? getAiAgentPlaygroundPath(agentId) : section;
}

/** For links that can't know an agent, such as those in e-mails. */
export const loader = signedInLoader(async ({ request }) =>
  redirect((await findPlayground()) + new URL(request.url).search),
);
