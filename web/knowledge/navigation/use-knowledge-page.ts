import { useParams } from "react-router";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useCopilotKnowledgeReferrer } from "./use-copilot-knowledge-referrer";
import { useKnowledgeReferrer } from "./use-knowledge-referrer";

/** The list that the open source belongs to: that of the route's AI agent, or the Copilot's. */
export function useKnowledgePage() {
  const { agentId } = useParams();
  const ofAgent = useKnowledgeReferrer();
  const ofCopilot = useCopilotKnowledgeReferrer();
  return { agentId, rootPath: getKnowledgeRootPath(agentId), ...(agentId ? ofAgent : ofCopilot) };
}
