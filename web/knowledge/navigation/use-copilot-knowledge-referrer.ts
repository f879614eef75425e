/*
 * Works out the tab to return to from the navigation state or else the URL, and hands it on as
 * state for the next navigation. Whatever isn't a tab of the Copilot becomes `ALL`.
 */
import { useLocation, useNavigate } from "react-router";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeSourcesPath } from "@/services/knowledge/knowledge-paths";
import { type KnowledgeReferrerState, useActiveSourceTab } from "./use-knowledge-referrer";

/**
 * Typed as `unknown` so that `includes` accepts unchecked navigation state.
 */
const COPILOT_TABS: readonly unknown[] = [
  KnowledgeSourceTab.WEBSITES,
  KnowledgeSourceTab.FILES,
  KnowledgeSourceTab.ARTICLES,
];
const toCopilotTab = (value: unknown) =>
  COPILOT_TABS.includes(value) ? (value as KnowledgeSourceTab) : KnowledgeSourceTab.ALL;

/** Leads back from a source of the Copilot to the tab where it was opened. */
export function useCopilotKnowledgeReferrer() {
  const { state } = useLocation();
  const navigate = useNavigate();
  const tab = useActiveSourceTab();
  // A referrer in the state wins even if it is no Copilot tab: "playground" gives `ALL`, not the
  // URL's tab.
  const currentReferrer = toCopilotTab(state?.referrer ?? tab);
  return {
    currentReferrer,
    getReferrerState: (): KnowledgeReferrerState => ({ referrer: currentReferrer }),
    navigateToKnowledgeRoot: () => navigate(getKnowledgeSourcesPath(currentReferrer)),
  };
}
