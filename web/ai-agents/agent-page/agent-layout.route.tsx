/*
 * Decides, before an agent's pages open, whether the address can be shown. The loader checks the
 * permission first, then the agent id, and redirects if either doesn't hold.
 */
import { redirect, type ShouldRevalidateFunction } from "react-router";
import { noop } from "@/foundation/async/noop";
import { stripBasename } from "@/foundation/links/strip-basename";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { resolveLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { replaceAgentInPath } from "./replace-agent-in-path";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { AgentPage as default } from "./AgentPage";

export const handle: RouteHandle = {
  pageTitle: { title: "AI Agents", description: "Set up the AI agents that answer your customers." },
};

/** Replaces an agent that doesn't exist by the oldest one, on the same page. */
export const loader = signedInLoader(async ({ params: { agentId = "" }, request }) => {
  if (!(await checkPermission(Permission.MessagingModuleMembership)))
    return redirect(getAiAgentPaths().copilotKnowledge);
  const agentIds = await aiAgentsQuery.ensure();
  // The launch guide's data is awaited so that it is there when the page appears. A failure is
  // swallowed, as it shouldn't block the page.
  if (agentIds.includes(agentId)) {
    // The navigation shows the launch guide by the same data.
    await resolveLaunchGuideVisibility(agentId).catch(noop);
    return null;
  }
  const { pathname, search } = new URL(request.url);
  // "/ai-agents/nobody/profile?activate=backup&x=1" leads to the oldest agent's profile with
  // "?x=1".
  return redirect(replaceAgentInPath(stripBasename(pathname) + search, getOldestAiAgentId(agentIds)));
});

/**
 * Changing tabs or the query doesn't run the loader again. An agent deleted while its page is open
 * is therefore noticed by `AgentPage`, not here.
 */
export const shouldRevalidate: ShouldRevalidateFunction = ({ currentParams, nextParams }) =>
  currentParams.agentId !== nextParams.agentId;
