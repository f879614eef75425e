import { useEffect } from "react";
import { useMatches, useParams } from "react-router";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useAutomationsStore } from "@/stores/automations";
import { AgentPageFrame } from "./AgentPageFrame";
import { AgentSectionHeader } from "./AgentSectionHeader";
import { AgentTabOutlet } from "./AgentTabOutlet";

export function AgentPage() {
  const { agentId = null } = useParams();
  useEffect(() => useAutomationsStore.getState().aiAgents.setSelectedAiAgentId(agentId), [agentId]);
  const hasOwnHeader = useMatches().some(({ handle }) => (handle as RouteHandle | undefined)?.hideAgentHeader);
  return (
    <AgentPageFrame header={!hasOwnHeader && <AgentSectionHeader />}>
      <AgentTabOutlet />
    </AgentPageFrame>
  );
}
