/*
 * Shows the pages of one agent and reacts when that agent drops out of the list. The page copies
 * the agent id from the address to the store and remembers the path on which somebody last typed.
 * With these, the redirect decides whether to move on to the oldest remaining agent or to show
 * just the toast.
 */
import { useEffect, useState } from "react";
import { useLocation, useMatches, useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useOwnDeletedAiAgentIds } from "@/services/ai-agents/agents/agents.delete";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import { useAutomationsStore } from "@/stores/automations";
import { AgentPageFrame } from "./AgentPageFrame";
import { AgentSectionHeader } from "./AgentSectionHeader";
import { AgentTabOutlet } from "./AgentTabOutlet";
import { replaceAgentInPath } from "./replace-agent-in-path";

interface DeletedAgentRedirectProps {
  agentId: string;
  /** The page holds what somebody has typed, so it stays. */
  hasInput: boolean;
}

/** Leads to the same page of another agent once this one is deleted, also by a colleague. */
function DeletedAgentRedirect({ agentId, hasInput }: DeletedAgentRedirectProps) {
  const { data: agentIds } = aiAgentsQuery.useQuery();
  const { pathname } = useLocation();
  // Until the list has loaded, `agentIds` is undefined and the comparison gives false, so an agent
  // doesn't count as deleted too early.
  const isDeleted = agentIds?.includes(agentId) === false;
  const isOwnDeletion = useOwnDeletedAiAgentIds().includes(agentId);
  useEffect(() => {
    if (isDeleted && !isOwnDeletion) showToast({ kind: "error", content: "This AI Agent no longer exists." });
  }, [isDeleted, isOwnDeletion]);
  if (!isDeleted || hasInput) return null;
  return <Redirect to={replaceAgentInPath(pathname, getOldestAiAgentId(agentIds))} />;
}

export function AgentPage() {
  const { agentId = null } = useParams();
  useEffect(() => useAutomationsStore.getState().aiAgents.setSelectedAiAgentId(agentId), [agentId]);
  const hasOwnHeader = useMatches().some(({ handle }) => (handle as RouteHandle | undefined)?.hideAgentHeader);
  const { pathname } = useLocation();
  // Holds a path instead of a flag: on another page the comparison fails by itself, so the
  // redirect works again without a reset.
  const [pathWithInput, setPathWithInput] = useState<string>();
  return (
    <AgentPageFrame header={!hasOwnHeader && <AgentSectionHeader />} onInput={() => setPathWithInput(pathname)}>
      {agentId !== null && <DeletedAgentRedirect agentId={agentId} hasInput={pathWithInput === pathname} />}
      <AgentTabOutlet />
    </AgentPageFrame>
  );
}
