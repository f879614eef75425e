import { useParams } from "react-router";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

/** The agent whose page is open. Suspends until it is loaded. */
export function useProfileAgent(): { agent: AiAgent; canManage: boolean } {
  const { agentId = "" } = useParams();
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  return { agent, canManage: useCanManageAiAgents() };
}
