import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";
import { sortAiAgentsByAge } from "./oldest-ai-agent";

/** The AI agents in the order in which they are listed everywhere. Suspends until they are loaded. */
export function useOrderedAiAgents(): { orderedAgents: AiAgent[]; oldestAgentId: string | null } {
  const agents = useCachedEntities<AiAgent>(aiAgentsQuery.useSuspenseQuery().data, aiAgentsKeys.getAgent);
  const orderedAgents = useMemo(() => sortAiAgentsByAge(agents), [agents]);
  return { orderedAgents, oldestAgentId: orderedAgents[0]?.id ?? null };
}
