/*
 * Shows an error that can't be retried and, for users who may manage AI agents, an action that
 * leads to adding a website. That action sets up the modal in the shared store, reports to
 * analytics, tells the caller and navigates last.
 */
import { useNavigate } from "react-router";
import type { AppLocation } from "@/foundation/paths/location";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeSourcesPath } from "@/services/knowledge/knowledge-paths";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { ToolbarErrorMessage } from "./ToolbarMessage";

interface NoKnowledgeMessageProps {
  location: AppLocation;
  onAddSource?: () => void;
  onClose: () => void;
}

/** Says that the knowledge has too little for a reply, and lets a manager add a website to it. */
export function NoKnowledgeMessage({ location, onAddSource, onClose }: NoKnowledgeMessageProps) {
  const navigate = useNavigate();
  // Without this right `onAction` is undefined, and the message can only be closed.
  const canManage = useCanManageAiAgents();

  function addWebsite(): void {
    // The modal's state goes into the store before the navigation, so it is already there when the
    // target page renders. `getState` avoids a subscription that this component has no use for.
    useKnowledgeHubStore.getState().openModal({ modal: "add-website" });
    track().knowledgeHubAddSourceModalOpened();
    track().replySuggestionSourceAdded({ location, placement: AnalyticsPlacement.POPOVER });
    // Runs before `navigate`, which can take this component off the page.
    onAddSource?.();
    void navigate(getKnowledgeSourcesPath(KnowledgeSourceTab.WEBSITES));
  }

  return <ToolbarErrorMessage isRetryable={false} onAction={canManage ? addWebsite : undefined} onClose={onClose} />;
}
