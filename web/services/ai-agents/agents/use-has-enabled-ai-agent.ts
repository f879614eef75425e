/*
 * Finds out whether one or several teams have an enabled AI agent, by joining the cached agents
 * with a lookup that is free of React.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";

/** `agentId` is the team's first AI agent, even when only a later one is enabled. */
export function findTeamAiAgent(agents: readonly Pick<AiAgent, "id" | "teams" | "enabled">[], groupId: string) {
  // Team ids come as text but are stored as numbers: "3" matches an agent with the teams [3, 5].
  const ofTeam = agents.filter(({ teams }) => teams.includes(Number(groupId)));
  return { hasEnabledAgent: ofTeam.some(({ enabled }) => enabled), agentId: ofTeam[0]?.id };
}

interface Options {
  enabled?: boolean;
  groupId?: string;
  /** Replaces `groupId`; one of these teams is enough. */
  groupIds?: readonly string[];
}

export function useHasEnabledAiAgent({ enabled = true, groupId = "0", groupIds = [groupId] }: Options = {}) {
  const { data: ids, isLoading, isError } = aiAgentsQuery.useQuery({ enabled });
  // While disabled, even ids that are already cached are left out.
  const agents = useCachedEntities<AiAgent>(enabled ? ids : undefined, aiAgentsKeys.getAgent);
  const found = groupIds.map((id) => findTeamAiAgent(agents, id));
  // The two results may stem from different teams.
  return {
    hasEnabledAiAgent: found.some(({ hasEnabledAgent }) => hasEnabledAgent),
    agentId: found.find(({ agentId }) => agentId !== undefined)?.agentId,
    isLoading,
    isError,
  };
}
