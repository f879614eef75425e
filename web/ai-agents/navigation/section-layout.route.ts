/*
 * Defines the section's layout route: its frame, error boundary, page title and a loader that
 * warms up data for the menu. The loader returns null in every case; its use lies in filling the
 * queries that the navigation reads later.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { resolveLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { prefetchManualRoutingInfo } from "@/services/ai-agents/readiness/use-manual-routing-info";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkPermission, Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { TeamSectionLayout as default } from "./TeamSectionLayout";

export const handle: RouteHandle = {
  pageTitle: { title: "AI Agents", description: "Set up the AI agents that answer your customers." },
};

/** Loads what the navigation shows of an agent. The navigation works without what fails here. */
export const loader = signedInLoader(async ({ params: { agentId = "" } }) => {
  if (!(await checkPermission(Permission.MessagingModuleMembership))) return null;
  const agentIds = await aiAgentsQuery.ensure();
  // Pages without an agent in the address, and ids that aren't in the list, fall back to the
  // oldest agent.
  const shownId = agentIds.includes(agentId) ? agentId : getOldestAiAgentId(agentIds);
  if (!shownId) return null;
  const warn = (what: string) => (error: unknown) => console.warn(`${what} could not be settled`, error);
  // Each load catches its own error, so one failure is logged and doesn't end the wait for the
  // other. The routing data comes second in its chain because it needs the agent's teams.
  await Promise.all([
    resolveLaunchGuideVisibility(shownId).catch(warn("Launch guide visibility")),
    aiAgentQuery
      .ensure(shownId)
      .then(({ teams }) => prefetchManualRoutingInfo(teams))
      .catch(warn("Manual routing data")),
  ]);
  return null;
});

/**
 * React Router still runs the loader when the section is entered, but not again while the layout
 * stays matched, for instance on a switch between agents.
 */
export const shouldRevalidate = () => false;
