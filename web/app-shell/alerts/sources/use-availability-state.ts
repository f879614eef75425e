import { useCachedEntities } from "@/foundation/query/hooks";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useRoutingStatuses } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { sortAiAgentsByAge } from "@/services/ai-agents/agents/oldest-ai-agent";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";

const hasKnowledge = ({ sources }: AiAgent) => sources.length > 0;

interface AvailabilityInput {
  aiAgents: AiAgent[] | undefined;
  canManageAiAgents: boolean;
  hasChats: boolean;
}

/** Who answers chats at the moment: the user, the teammates who share a team, and the AI agents. */
export function useAvailabilityState({ aiAgents = [], canManageAiAgents, hasChats }: AvailabilityInput) {
  const email = accountQuery.useQuery().data?.email.toLowerCase();
  const { data: agentIds } = agentsQuery.useQuery({ enabled: hasChats });
  const agents = useCachedEntities<ConfigurationAgent>(agentIds, agentsKeys.get);
  const statuses = useRoutingStatuses({ enabled: hasChats });
  const accepting = new Set(
    statuses
      .filter(({ status }) => status === RoutingStatus.AcceptingChats)
      .map(({ agent_id }) => agent_id.toLowerCase()),
  );

  const ownTeamIds = new Set(agents.find(({ id }) => id === email)?.groups?.map(({ id }) => id));
  // Bots aren't among the agents.
  const colleagues = agents.filter(({ groups = [] }) => groups.some(({ id }) => ownTeamIds.has(id)));
  const isCurrentUserAccepting = email !== undefined && accepting.has(email);
  const isAiAgentOn = aiAgents.some(({ enabled }) => enabled);

  // Only an agent that has learned something, and that answers the user's own teams, can take over for them.
  const target = sortAiAgentsByAge(aiAgents).find(
    (agent) => hasKnowledge(agent) && agent.teams.some((id) => ownTeamIds.has(id)),
  );
  return {
    isLoaded: email !== undefined && agentIds !== undefined && statuses.length > 0,
    isCurrentUserAccepting,
    isAnyHumanAccepting: colleagues.some(({ id }) => accepting.has(id)),
    isAiAgentOn,
    firstAiAgentId: sortAiAgentsByAge(aiAgents)[0]?.id,
    isAiAgentActivationEligible: canManageAiAgents && !isCurrentUserAccepting && !isAiAgentOn && target !== undefined,
    aiAgentActivationTarget: target,
    /** The only AI agent, if it knows enough to be turned on without a look at its settings. */
    onlyAiAgent: aiAgents.length === 1 ? aiAgents.find(hasKnowledge) : undefined,
  };
}
