/*
 * Turns the account's AI agents into a list of bots with names and avatars. The query supplies
 * ids, the agents are read from the entity cache by those ids, and the bots are rebuilt when the
 * agents change.
 */
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

/** The account's AI agents that take part in chats, each under the id of its bot. */
export function useAiAgentBots() {
  const { data: ids, isLoading, isError, error, refetch } = aiAgentsQuery.useQuery();
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  // An agent without a bot id is left out.
  const bots = useMemo(
    () =>
      agents.flatMap(({ platform_bot_id: id, name, avatar }) =>
        id ? [{ id, name, avatar: getAiAgentAvatarUrl(avatar) }] : [],
      ),
    [agents],
  );
  // A failed refetch is no error here while earlier ids can still be shown.
  return { bots, isLoading, isError: isError && !ids, error, refetch };
}
