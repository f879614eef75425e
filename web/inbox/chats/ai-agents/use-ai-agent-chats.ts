import { useParams } from "react-router";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentIdOf } from "@/services/agent-chat/chats/ai-agent-bots";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

/** The AI agent that the URL names; undefined in the view of all agents, and while it loads. */
export function useRouteAiAgent() {
  const { agentId } = useParams();
  // The layout loads the list, which caches every agent. Reading by key keeps their client off the first screen.
  const [agent] = useCachedEntities<AiAgent>(agentId ? [agentId] : undefined, aiAgentsKeys.getAgent);
  return { agentId, agent };
}

/** The chats that one AI agent answers. */
export function filterByAiAgentBot(chatIds: readonly string[], botId: string | undefined): string[] {
  return chatIds.filter((id) => {
    const chat = chatSummaryQuery.read(id);
    return chat !== undefined && botId !== undefined && aiAgentIdOf(chat) === botId;
  });
}

/** Returns a function that narrows the AI agents' chats to those of the agent that the URL names. */
export function useAiAgentChatsFilter(): (chatIds: readonly string[]) => readonly string[] {
  const { agentId, agent } = useRouteAiAgent();
  return (chatIds) => (agentId ? filterByAiAgentBot(chatIds, agent?.platform_bot_id) : chatIds);
}
