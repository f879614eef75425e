import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";

/** In list order. Undefined while the list loads and after it has failed. */
export function useEnabledAiAgents(): AiAgent[] | undefined {
  const { data: ids } = aiAgentsQuery.useQuery();
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  return ids && agents.filter(({ enabled }) => enabled);
}
