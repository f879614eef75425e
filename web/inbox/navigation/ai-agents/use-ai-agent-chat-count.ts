import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { filterByAiAgentBot } from "../../chats/ai-agents/use-ai-agent-chats";
import { useLiveChats } from "../../chats/live-chats";

export function useAiAgentChatCount(botId: string | undefined): number {
  // A chat counts as an AI agent's only once its bot is cached, and the ticket screens load no bots.
  allBotsQuery.useQuery();
  return useLiveChats((chats) => filterByAiAgentBot(chats.ai_agent, botId).length);
}
