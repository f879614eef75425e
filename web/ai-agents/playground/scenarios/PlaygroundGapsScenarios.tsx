/*
 * Lists the questions that still need an answer, so that each can be sent to the agent again or
 * opened among the knowledge gaps. The rows come page by page from one hook, and reaching the end
 * of the list asks for the next page. Clicking a row hands its question to the parent, which does
 * the sending, while the row's menu leaves the playground with enough state to select the same
 * question there.
 */
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { plural } from "@/foundation/format/numbers";
import { Edit } from "@/icons/lib/Edit";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { getKnowledgeGapsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { getGapPriority } from "@/services/knowledge/questions/knowledge-gaps";
import { useMissingAnswersList } from "@/services/knowledge/questions/use-missing-answers-list";
import { PlaygroundScenarioItem } from "./PlaygroundScenarioItem";
import styles from "./PlaygroundScenarios.module.css";
import type { ScenariosTabProps } from "./PlaygroundSuggestedScenarios";
import { ScenarioList } from "./ScenarioList";
import { ScenariosError, ScenariosSkeleton } from "./ScenarioStates";

/**
 * The count takes its colour from the priority of the gap. A muted row drops that class, so the
 * number looks like the text around it.
 */
const Frequency = ({ count, isMuted }: { count: number; isMuted: boolean }) => (
  <>
    Asked <span className={isMuted ? undefined : styles[`frequency--${getGapPriority(count)}`]}>{count}</span>{" "}
    {plural(count, "time", "times")}
  </>
);

/** What customers asked and the agent couldn't answer. */
export function PlaygroundGapsScenarios({ agentId, disabled, onScenarioSelect }: ScenariosTabProps) {
  // A failed next page has its own flag, apart from isError. It shows an alert below the rows that
  // are already loaded, and its button asks for the same page again.
  const { items, isLoading, isError, error, isFetchNextPageError, fetchNextPage, refetch } = useMissingAnswersList(
    agentId,
    "needs_answer",
  );
  // Only the icon and the label of the menu item depend on this; the destination is the same for
  // both.
  const canManage = useCanManageAiAgents();
  const navigate = useNavigate();

  // Loading and errors take over the tab only while there is nothing to show, so a later failure
  // doesn't remove loaded questions. "No knowledge gaps" comes last, because an empty list proves
  // nothing until loading has ended without an error.
  if (items.length === 0) {
    if (isLoading) return <ScenariosSkeleton label="Loading knowledge gap scenarios" />;
    if (isError) return <ScenariosError title="We couldn't load knowledge gaps" error={error} onRetry={refetch} />;
    return (
      <EmptyState
        centered
        title="No knowledge gaps"
        description="Questions that AI Agent can't answer will appear here."
      />
    );
  }
  return (
    <div className={styles.tab}>
      <ScenarioList
        label="Knowledge gap scenarios"
        scenarios={items}
        getKey={({ id }) => id}
        onEndReached={fetchNextPage}
        footer={
          isFetchNextPageError && (
            <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: fetchNextPage }}>
              Couldn't load more knowledge gaps.
            </Alert>
          )
        }
        renderScenario={({ id, main_question: question, frequency }, isLast) => (
          <PlaygroundScenarioItem
            title={question}
            description={<Frequency count={frequency} isMuted={disabled} />}
            disabled={disabled}
            isLast={isLast}
            onClick={() => onScenarioSelect(question)}
            actionMenuOptions={[
              {
                key: "add-answer",
                element: (
                  <ListItem leftNode={<Icon source={canManage ? Edit : VisibilityOn} size="small" />}>
                    {canManage ? "Add answer" : "Preview answer"}
                  </ListItem>
                ),
                // The question's id travels in the navigation state and not in the path, so a
                // copied link opens the list without that selection.
                onClick: () =>
                  void navigate(getKnowledgeGapsPath(agentId, "needs-answer"), {
                    state: { selectedQuestionId: id, returnTo: "playground" },
                  }),
              },
            ]}
          />
        )}
      />
    </div>
  );
}
