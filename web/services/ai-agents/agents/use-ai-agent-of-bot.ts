import { useCachedEntities } from "@/foundation/query/hooks";
import type { AiAgent } from "../ai-agents.types";
import { aiAgentsKeys } from "./agents.keys";
import { aiAgentsQuery } from "./agents.list";

/** The AI agent that a chat bot represents; undefined while the agents load, and if they can't be read. */
export function useAiAgentOfBot(botId: string | undefined): AiAgent | undefined {
  const agents = useCachedEntities<AiAgent>(aiAgentsQuery.useQuery().data ?? [], aiAgentsKeys.getAgent);
  return agents.find((agent) => agent.platform_bot_id === botId);
}
