/*
 * Gives the way from a reply suggestion to the dialog for adding a website. The returned function
 * opens the modal in the shared knowledge store, records two events, tells the caller, and then
 * navigates to the websites tab.
 */
import { useNavigate } from "react-router";
import type { AppLocation } from "@/foundation/paths/location";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeSourcesPath } from "@/services/knowledge/knowledge-paths";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";

/** Returns a function that leads to a new website in the knowledge; undefined for who may not manage it. */
export function useAddWebsite(location: AppLocation, onAddSource?: () => void): (() => void) | undefined {
  const navigate = useNavigate();
  // Both hooks run before this return, so their order stays the same when the permission changes.
  if (!useCanManageAiAgents()) return undefined;
  return () => {
    useKnowledgeHubStore.getState().openModal({ modal: "add-website" });
    track().knowledgeHubAddSourceModalOpened();
    track().replySuggestionSourceAdded({ location, placement: AnalyticsPlacement.POPOVER });
    onAddSource?.();
    void navigate(getKnowledgeSourcesPath(KnowledgeSourceTab.WEBSITES));
  };
}
