import { useEffect } from "react";
import { useLocation, useMatches, useParams } from "react-router";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { useAutomationsStore } from "@/stores/automations";
import { AgentPageFrame } from "./AgentPageFrame";
import { AgentSectionHeader } from "./AgentSectionHeader";
import { AgentTabOutlet } from "./AgentTabOutlet";
import { replaceAgentInPath } from "./replace-agent-in-path";

/** Leads to the same page of another agent once this one is deleted, also by a colleague. */
function DeletedAgentRedirect({ agentId }: { agentId: string }) {
  const { data: agentIds } = aiAgentsQuery.useQuery();
  const { pathname, search } = useLocation();
  if (!agentIds || agentIds.includes(agentId)) return null;
  return <Redirect to={replaceAgentInPath(pathname + search, getOldestAiAgentId(agentIds))} />;
}

export function AgentPage() {
  const { agentId = null } = useParams();
  useEffect(() => useAutomationsStore.getState().aiAgents.setSelectedAiAgentId(agentId), [agentId]);
  const hasOwnHeader = useMatches().some(({ handle }) => (handle as RouteHandle | undefined)?.hideAgentHeader);
  return (
    <AgentPageFrame header={!hasOwnHeader && <AgentSectionHeader />}>
      {agentId !== null && <DeletedAgentRedirect agentId={agentId} />}
      <AgentTabOutlet />
    </AgentPageFrame>
  );
}
