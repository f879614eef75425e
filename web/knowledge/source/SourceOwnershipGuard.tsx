import { type ReactNode, useState } from "react";
import { OpenRecord } from "@/routing/OpenRecord";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { isHubSourceDeleted } from "@/services/knowledge/hub/hub-sources.delete";
import { hubSourceQuery } from "@/services/knowledge/hub/hub-sources.get";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";

interface SourceOwnershipGuardProps {
  agentId: string;
  sourceId: string;
  children: ReactNode;
}

/** Leads back to the list when the AI agent doesn't have the source, or no longer has it. Key it by both. */
export function SourceOwnershipGuard({ agentId, sourceId, children }: SourceOwnershipGuardProps) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  const isOwned = agent.sources.includes(sourceId);
  const [wasOwned] = useState(isOwned);
  // Only a source that teammates write can hold unsaved text.
  const isLost = wasOwned && hubSourceQuery.read(sourceId) !== undefined && !isHubSourceDeleted(sourceId);
  return (
    <OpenRecord
      record={isOwned ? sourceId : undefined}
      listPath={getKnowledgeRootPath(agentId)}
      reason={isLost ? "This AI Agent no longer has this source." : undefined}
    >
      {() => children}
    </OpenRecord>
  );
}
