/*
 * Derives what an empty state needs to know from the cached AI agents: whether one agent or
 * several are meant, whether they are on and have knowledge, and what the current user may do
 * about it. An `agentId` narrows this to one agent; otherwise the listed ones count.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useUpdateAiAgentStatus } from "@/services/ai-agents/agents/agents.update-status";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";

/** The state of one AI agent, or of all. Until it is known they count as working, so that no offer flickers in. */
export function useEmptyStateAiAgent({ agentId }: { agentId?: string } = {}) {
  const { data: listedIds = [] } = aiAgentsQuery.useQuery();
  const ids = agentId ? [agentId] : listedIds;
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  // Goes by the number of ids and not by the URL: a workspace with one agent is treated as that
  // agent's view, while none or several count as all.
  const isAllAiAgentsView = ids.length !== 1;
  // Can still be undefined for a single id, as long as that agent isn't cached.
  const agent = isAllAiAgentsView ? undefined : agents[0];
  const canManageAiAgent = usePermissionState(Permission.ManageAiAgents).hasPermission;
  const canEnableAiAgent = canManageAiAgent && agent !== undefined;
  const { mutateAsync } = useUpdateAiAgentStatus();
  const { run, isPending } = useAsyncAction();

  function handleEnableAiAgent(): void {
    // Turning on an agent that is already on sends no request and shows no toast.
    if (!canEnableAiAgent || agent.enabled) return;
    void run(() => mutateAsync({ data: { id: agent.id, enabled: true } }), {
      successMessage: "AI Agent turned on.",
      errorMessage: "Couldn't change AI Agent status.",
    });
  }

  // One working agent is enough: off and on gives enabled, off and off gives not enabled, and an
  // empty list gives enabled. `hasSources` follows the same pattern.
  return {
    agent,
    isAllAiAgentsView,
    isAiAgentEnabled: agents.length === 0 || agents.some(({ enabled }) => enabled),
    hasSources: agents.length === 0 || agents.some(({ sources }) => sources.length > 0),
    canManageAiAgent,
    canEnableAiAgent,
    handleEnableAiAgent,
    isEnabling: isPending,
  };
}
