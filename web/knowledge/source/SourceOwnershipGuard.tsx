import type { ReactNode } from "react";
import { Redirect } from "@/routing/Redirect";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";

interface SourceOwnershipGuardProps {
  agentId: string;
  sourceId: string;
  children: ReactNode;
}

/** Leads back to the list when the AI agent doesn't have the source, or no longer has it. */
export function SourceOwnershipGuard({ agentId, sourceId, children }: SourceOwnershipGuardProps) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  return agent.sources.includes(sourceId) ? children : <Redirect to={getKnowledgeRootPath(agentId)} />;
}
