import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";

/** Whether any AI agent is on, and whether any has knowledge. Doesn't suspend. */
export function useAiAgentState() {
  const { data: ids } = aiAgentsQuery.useQuery();
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  return {
    isAiAgentOn: agents.some(({ enabled }) => enabled),
    hasKnowledge: agents.some(({ sources }) => sources.length > 0),
    isKnown: ids !== undefined,
  };
}
