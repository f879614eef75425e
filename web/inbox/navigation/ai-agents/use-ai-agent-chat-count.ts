import { filterByAiAgentBot } from "../../chats/ai-agents/use-ai-agent-chats";
import { useLiveChats } from "../../chats/live-chats";

export const useAiAgentChatCount = (botId: string | undefined): number =>
  useLiveChats((chats) => filterByAiAgentBot(chats.ai_agent, botId).length);
