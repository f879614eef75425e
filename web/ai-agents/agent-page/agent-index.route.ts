/*
 * Sends an agent's bare address to its default tab with the query kept, and an address without an
 * agent to the section.
 */
import { redirect } from "react-router";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { resolveDefaultTabPath } from "../navigation/default-tab";

export const loader = signedInLoader(async ({ params: { agentId }, request }) =>
  redirect(agentId ? (await resolveDefaultTabPath(agentId)) + new URL(request.url).search : getAiAgentPaths().section),
);
