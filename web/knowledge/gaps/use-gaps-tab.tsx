/*
 * Collects for one status what KnowledgeGapsView needs: the list, the count of unanswered
 * questions and a function that renders the panel of a question. The agent comes from the route,
 * and the user's permission decides between the editor and the read-only details.
 */
import { useNavigate, useParams } from "react-router";
import { getKnowledgeGapsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import type { KnowledgeGapStatus, SortOrder } from "@/services/knowledge/questions/questions.types";
import { useMissingAnswersList } from "@/services/knowledge/questions/use-missing-answers-list";
import { QuestionAnswerPanel, TopicDetailsPanel } from "./QuestionDetailsPanel";
import { useNeedsAnswerCount } from "./use-needs-answer-count";

/** What the tabs have in common: the list of one status, and a panel to answer its questions in. */
export function useGapsTab(status: KnowledgeGapStatus, sortOrder?: SortOrder) {
  const { agentId = "" } = useParams();
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  // The two functions are taken out to be passed on under the view's own prop names; the rest of
  // the list goes through unchanged.
  const { refetch, fetchNextPage, ...list } = useMissingAnswersList(agentId, status, sortOrder);
  const needsAnswerCount = useNeedsAnswerCount(agentId);
  const showAnswered = () => void navigate(getKnowledgeGapsPath(agentId, "answered"));
  return {
    ...list,
    needsAnswerCount,
    onRetry: refetch,
    onEndReached: fetchNextPage,
    // The key gives each question a fresh panel. Without it, React would keep the draft and error
    // state of the previous question when another one is picked.
    renderPanel: (item: KnowledgeGapQuestion, close: () => void) =>
      canManage ? (
        <QuestionAnswerPanel key={item.id} item={item} onClose={close} onSaved={showAnswered} />
      ) : (
        <TopicDetailsPanel key={item.id} item={item} onClose={close} />
      ),
  };
}
