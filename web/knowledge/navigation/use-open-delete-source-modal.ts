import { useParams } from "react-router";
import { getAiAgentPlaygroundPath } from "@/services/ai-agents/agents/ai-agent-links";
import { KNOWLEDGE_SOURCE_TYPES, type KnowledgeSourceKind } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath, withSourceTab } from "@/services/knowledge/knowledge-paths";
import { type KnowledgeModalType, useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { useKnowledgeReferrer } from "./use-knowledge-referrer";

interface Options {
  sourceId: string;
  sourceType: KnowledgeSourceKind;
  modal?: KnowledgeModalType;
  /** The list that the source belongs to; by default that of the route's AI agent. */
  knowledgeRootPath?: string;
}

const getTab = (kind: KnowledgeSourceKind) =>
  Object.values(KNOWLEDGE_SOURCE_TYPES).find((type) => type.kind === kind)?.tab ?? "all";

/** Returns a function that asks whether to delete a source, and afterwards leads back to where it was opened. */
export function useOpenDeleteSourceModal({ sourceId, sourceType, modal = "delete", knowledgeRootPath }: Options) {
  const { agentId = "" } = useParams();
  const { currentReferrer } = useKnowledgeReferrer();
  const openModal = useKnowledgeHubStore((store) => store.openModal);
  const navigateTo =
    currentReferrer === "playground"
      ? getAiAgentPlaygroundPath(agentId)
      : withSourceTab(knowledgeRootPath ?? getKnowledgeRootPath(agentId), getTab(sourceType));
  return () => openModal({ modal, sourceId, navigateTo });
}
