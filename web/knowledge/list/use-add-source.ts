/*
 * Maps each source type to a handler: websites and files open a dialog through the shared store,
 * while articles and questions navigate to a form with its own path.
 */
import { useNavigate } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import type { SourceTypeTab } from "../sources/source-types";

/** What adds a source of each type to the open knowledge page. */
export function useAddSource(): Record<SourceTypeTab, () => void> {
  const navigate = useNavigate();
  const { rootPath, getReferrerState } = useKnowledgePage();
  const openModal = useKnowledgeHubStore((store) => store.openModal);

  const openForm = (modal: "add-website" | "add-file") => () => {
    openModal({ modal });
    track().knowledgeHubAddSourceModalOpened();
  };
  // For `articles` this opens `articles/new` below the root path. The state carries the referrer
  // along, so that closing can lead back to the same tab.
  const write = (tab: SourceTypeTab) => () => void navigate(`${rootPath}/${tab}/new`, { state: getReferrerState() });
  return {
    websites: openForm("add-website"),
    files: openForm("add-file"),
    articles: write("articles"),
    faq: write("faq"),
  };
}
