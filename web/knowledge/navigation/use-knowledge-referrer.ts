import { useLocation, useNavigate, useParams, useSearchParams } from "react-router";
import { getAiAgentPlaygroundPath } from "@/services/ai-agents/agents/ai-agent-links";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath, withSourceTab } from "@/services/knowledge/knowledge-paths";

/** Where a source was opened from: a tab of the list, or the playground. */
export type KnowledgeReferrer = KnowledgeSourceTab | "playground";

export interface KnowledgeReferrerState {
  referrer?: KnowledgeReferrer;
  /** A path of the application; wins over the referrer. */
  returnTo?: string;
}

const isTab = (value: unknown): value is KnowledgeSourceTab =>
  Object.values(KnowledgeSourceTab).some((tab) => tab === value);

const isReferrer = (value: unknown): value is KnowledgeReferrer => value === "playground" || isTab(value);

const getSafePath = (path: unknown): string | undefined =>
  typeof path === "string" && /^\/(?!\/)/.test(path) ? path : undefined;

/** The tab that the URL names. */
export function useActiveSourceTab(): KnowledgeSourceTab {
  const [params] = useSearchParams();
  const tab = params.get("source");
  return isTab(tab) ? tab : KnowledgeSourceTab.ALL;
}

/** Leads back from a source of an AI agent to where it was opened. */
export function useKnowledgeReferrer() {
  const { agentId = "" } = useParams();
  const { state } = useLocation();
  const navigate = useNavigate();
  const tab = useActiveSourceTab();
  const currentReferrer: KnowledgeReferrer = isReferrer(state?.referrer) ? state.referrer : tab;
  const returnTo = getSafePath(state?.returnTo);
  return {
    currentReferrer,
    getReferrerState: (): KnowledgeReferrerState => ({ referrer: currentReferrer, returnTo }),
    navigateToKnowledgeRoot() {
      if (returnTo) return navigate(returnTo);
      if (currentReferrer === "playground")
        return navigate(getAiAgentPlaygroundPath(agentId), { state: { showAnswerDetails: true } });
      return navigate(withSourceTab(getKnowledgeRootPath(agentId), currentReferrer));
    },
  };
}
