/*
 * Shows the unanswered questions by spreading what useGapsTab returns into KnowledgeGapsView. The
 * sort direction lives in the URL: a click on the column header writes the search param, and the
 * new value comes back through `params` to both the list query and the header. Router state may
 * name a question to open at first. It is read once on mount and then wiped from the history
 * entry.
 */
import { useEffect, useState } from "react";
import { useLocation, useNavigate, useSearchParams } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { KnowledgeGapStatus, type SortOrder } from "@/services/knowledge/questions/questions.types";
import { KnowledgeGapsView } from "./KnowledgeGapsView";
import { useGapsTab } from "./use-gaps-tab";

const SORT = "sort";

/** The questions that wait for an answer. */
export function NeedsAnswerTab() {
  const navigate = useNavigate();
  const { pathname, search, state } = useLocation();
  const [params] = useSearchParams();
  const writeParams = useSearchParamsWriter();
  // Holds the id from the first render, because the effect below clears `state` and a plain read
  // would then give undefined.
  const [initialSelectedId] = useState<string | undefined>(state?.selectedQuestionId);
  // Whatever isn't exactly "asc" counts as "desc", a missing param included.
  const direction: SortOrder = params.get(SORT) === "asc" ? "asc" : "desc";
  const tab = useGapsTab(KnowledgeGapStatus.NEEDS_ANSWER, direction);

  // After a reload the question stays closed.
  useEffect(() => {
    // Navigating to the same address without state leaves `state` empty, so the effect does
    // nothing on its next run. Replacing keeps the back button from returning to an entry that
    // still has it.
    if (state) void navigate({ pathname, search }, { replace: true });
  }, [state, pathname, search, navigate]);

  function sort({ direction: next }: { direction: SortOrder }) {
    writeParams({ [SORT]: next === "asc" ? next : null });
  }

  return (
    <KnowledgeGapsView
      {...tab}
      activeTab="needs-answer"
      sortConfig={{ key: "frequency", direction }}
      onSort={sort}
      initialSelectedId={initialSelectedId}
      emptyState={
        <EmptyState
          centered
          icon={<Icon source={CheckCircle} color={DesignToken.ContentBasicPositive} />}
          title="AI Agent hasn't missed a shot yet"
          description="Keep your knowledge sharp and AI Agent will keep delivering."
        />
      }
    />
  );
}
