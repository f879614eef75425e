import { useParams } from "react-router";
import { aiAgentQuery } from "@/services/ai-agents/agents.get";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { useCanManageAiAgents } from "@/services/ai-agents/use-can-manage-ai-agents";

/** The agent whose page is open. Suspends until it is loaded. */
export function useProfileAgent(): { agent: AiAgent; canManage: boolean } {
  const { agentId = "" } = useParams();
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  return { agent, canManage: useCanManageAiAgents() };
}
