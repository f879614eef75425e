/*
 * Builds the four click handlers for the menu that adds knowledge. Websites and files open a modal
 * through the shared store, while articles and questions with answers navigate to an editor page.
 */
import { useNavigate } from "react-router";
import { useCloseKnowledgeModalOnLeave } from "@/knowledge/list/use-close-knowledge-modal-on-leave";
import type { KnowledgeReferrerState } from "@/knowledge/navigation/use-knowledge-referrer";
import { getAiAgentPlaygroundPath } from "@/services/ai-agents/agents/ai-agent-links";
import { track } from "@/services/analytics/analytics.instance";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";

/** What adds a source of each type from the playground. A written one leads back to it. */
export function useAddKnowledgeHandlers(agentId: string) {
  const navigate = useNavigate();
  const openModal = useKnowledgeHubStore((store) => store.openModal);
  useCloseKnowledgeModalOnLeave();

  // Returns the handler instead of running it, so nothing opens until the click.
  const openForm = (modal: "add-website" | "add-file") => () => {
    openModal({ modal });
    track().knowledgeHubAddSourceModalOpened();
  };
  const write = (path: "articles/new" | "faq/new") => () => {
    // Carries the playground's path in the navigation state, so the editor knows where to return.
    const state: KnowledgeReferrerState = { returnTo: getAiAgentPlaygroundPath(agentId) };
    void navigate(`${getKnowledgeRootPath(agentId)}/${path}`, { state });
  };
  // The names have to match the menu's props, as the caller spreads this object onto it.
  return {
    onWebsiteClick: openForm("add-website"),
    onFileClick: openForm("add-file"),
    onArticleClick: write("articles/new"),
    onQuestionAnswerClick: write("faq/new"),
  };
}
