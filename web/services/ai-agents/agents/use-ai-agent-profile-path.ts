import { getAiAgentProfilePath } from "./ai-agent-links";
import { useAiAgentOfBot } from "./use-ai-agent-of-bot";

/** The profile of the AI agent that a chat bot represents; null for any other bot. */
export function useAiAgentProfilePath(botId: string): string | null {
  const agent = useAiAgentOfBot(botId);
  return agent ? getAiAgentProfilePath(agent.id) : null;
}
