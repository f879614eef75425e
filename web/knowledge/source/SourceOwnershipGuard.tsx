import { type ReactNode, useEffect, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { Redirect } from "@/routing/Redirect";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { isHubSourceDeleted } from "@/services/knowledge/hub/hub-sources.delete";
import { hubSourceQuery } from "@/services/knowledge/hub/hub-sources.get";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";

interface SourceOwnershipGuardProps {
  agentId: string;
  sourceId: string;
  children: ReactNode;
}

/**
 * Leads back to the list when the AI agent doesn't have the source, or no longer has it. An open source stays until the
 * user has left it, so that it can ask about unsaved text.
 */
export function SourceOwnershipGuard({ agentId, sourceId, children }: SourceOwnershipGuardProps) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  const isOwned = agent.sources.includes(sourceId);
  const [isOpen, setIsOpen] = useState(isOwned);
  if (isOwned && !isOpen) setIsOpen(true);
  const isLost = isOpen && !isOwned;
  useEffect(() => {
    // Only a source that teammates write can hold unsaved text.
    if (isLost && hubSourceQuery.read(sourceId) && !isHubSourceDeleted(sourceId))
      showToast({ kind: "error", content: "This AI Agent no longer has this source." });
  }, [isLost, sourceId]);
  return (
    <>
      {isOpen && children}
      {!isOwned && <Redirect to={getKnowledgeRootPath(agentId)} />}
    </>
  );
}
