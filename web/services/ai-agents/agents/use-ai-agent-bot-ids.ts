import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";

/** The chat bots that represent AI agents; none while the agents load, and if they can't be read. */
export function useAiAgentBotIds(): string[] {
  const agents = useCachedEntities<AiAgent>(aiAgentsQuery.useQuery().data, aiAgentsKeys.getAgent);
  return useMemo(() => agents.flatMap((agent) => agent.platform_bot_id || []), [agents]);
}
