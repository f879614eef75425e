/*
 * Renders the matched child route inside an overlay and turns closing that overlay into a
 * navigation. The router state present at the first render decides whether closing leads to the
 * agent's playground, on its gaps tab, or to the agent's overview.
 */
import { useState } from "react";
import { Outlet, useLocation, useNavigate, useParams } from "react-router";
import { MissingAnswersOverlay } from "@/knowledge/gaps/MissingAnswersOverlay";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { getAiAgentOverviewPath, getAiAgentPlaygroundPath } from "@/services/ai-agents/agents/ai-agent-links";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  hideAgentHeader: true,
  pageTitle: { title: "Knowledge gaps | AI Agents", description: "Answer what an AI Agent couldn't." },
};

/** Shows an AI agent's knowledge gaps over its pages, and leads back to where they were opened. */
export default function KnowledgeGapsLayout() {
  const { agentId = "" } = useParams();
  const navigate = useNavigate();
  const { state } = useLocation();
  // useState keeps the value of the first render, so a later navigation beneath this layout that
  // replaces the location state doesn't change where closing leads.
  const [isFromPlayground] = useState(state?.returnTo === "playground");
  const close = () =>
    isFromPlayground
      ? navigate(getAiAgentPlaygroundPath(agentId), { state: { selectedScenarioTab: "gaps" } })
      : navigate(getAiAgentOverviewPath(agentId));
  return (
    <MissingAnswersOverlay onClose={() => void close()}>
      <Outlet />
    </MissingAnswersOverlay>
  );
}
