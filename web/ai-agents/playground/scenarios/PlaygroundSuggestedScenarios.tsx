/*
 * Offers questions drawn from the agent's knowledge, and explains why there are none when the list
 * is empty. The query's data and the progress hook together pick the view: a skeleton first, then
 * an error, one of the empty states or the list. A change in the agent's sources triggers a new
 * fetch, during which the old questions stay in place, inert, under a status line. An agent
 * without sources gets a menu to add some, if the user may manage agents.
 */
import { isEqual } from "es-toolkit";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { AddKnowledgeSourceMenu } from "@/knowledge/sources/AddKnowledgeSourceMenu";
import { KnowledgeModals } from "@/knowledge/sources/KnowledgeModals";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { useSuggestedQuestions } from "@/services/ai-agents/agents/suggested-questions.get";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { PlaygroundScenarioItem } from "./PlaygroundScenarioItem";
import styles from "./PlaygroundScenarios.module.css";
import { PlaygroundSuggestedScenariosGenerationStatus as GenerationStatus } from "./PlaygroundSuggestedScenariosGenerationStatus";
import { ScenarioList } from "./ScenarioList";
import { ScenariosError, ScenariosSkeleton } from "./ScenarioStates";
import { useAddKnowledgeHandlers } from "./use-add-knowledge-handlers";
import { useSuggestedQuestionsProgress } from "./use-suggested-questions-progress";

/**
 * Both tabs take these props, so the pane can render either one in the same way.
 */
export interface ScenariosTabProps {
  agentId: string;
  disabled: boolean;
  onScenarioSelect: (question: string) => void;
}

/**
 * Calls onChange when the agent's sources differ from those last seen. Nothing is reported on
 * mount, because the ref starts with the same value.
 */
function useSourcesChange(agentId: string, onChange: () => void): void {
  const { sources } = aiAgentQuery.useSuspenseQuery(agentId).data;
  // Lets the effect call the latest onChange without depending on it, so a new callback on each
  // render doesn't run the effect again.
  const reportChange = useEffectEvent(onChange);
  const known = useRef(sources);
  useEffect(() => {
    // Compared by content: a refetched agent whose sources are equal but in a new array causes no
    // request.
    if (!isEqual(sources, known.current)) reportChange();
    known.current = sources;
  }, [sources]);
}

/** Test questions that follow from what the agent has learned. */
export function PlaygroundSuggestedScenarios({ agentId, disabled, onScenarioSelect }: ScenariosTabProps) {
  const { data, error, isPending, isFetching, refetch } = useSuggestedQuestions(agentId);
  // Cached data may still say that knowledge is syncing when the tab opens. If a fetch is already
  // running, the skeleton stays until it ends, instead of a syncing message that may be out of
  // date. As initial state it applies to the mount alone; later refetches don't set it again.
  const [isWaitingForSync, setIsWaitingForSync] = useState(isFetching && data?.is_syncing === true);
  useEffect(() => {
    if (!isFetching) setIsWaitingForSync(false);
  }, [isFetching]);
  useSourcesChange(agentId, () => void refetch());
  // Falls back to an empty list, so the progress hook can run before there is data; hooks can't
  // come after the early returns.
  const questions = data?.questions ?? [];
  const progress = useSuggestedQuestionsProgress({ isPending, hasQuestions: questions.length > 0 });

  // "ready" still shows the skeleton although the questions are there, which leaves time to read
  // that they are ready before the list replaces it.
  if (isPending || isWaitingForSync || progress.status === "ready")
    return (
      <ScenariosSkeleton label="Loading suggested scenarios">
        {progress.status !== "hidden" && progress.status !== "revealed" && (
          <GenerationStatus progress={progress} questionsCount={questions.length} />
        )}
      </ScenariosSkeleton>
    );
  // Reached when the first load has failed. If a refetch fails, the earlier data remains and so do
  // its questions.
  if (!data)
    return <ScenariosError title="We couldn't load suggested questions" error={error} onRetry={() => void refetch()} />;
  // An empty result counts once fetching has ended or while knowledge is syncing. With no
  // questions, isFetching true and is_syncing false, the code goes on to the empty list with its
  // "Updating" line, so adding the first source doesn't flash an empty state.
  if (questions.length === 0 && (!isFetching || data.is_syncing)) {
    // Checked before syncing, so an agent with no sources is offered the menu whatever is_syncing
    // says.
    if (!data.has_sources) return <NoSources agentId={agentId} />;
    if (data.is_syncing) return <Syncing agentId={agentId} />;
    return (
      <EmptyState
        centered
        title="No suggested questions"
        description="Your knowledge has no questions to start with. Write your own message to test it."
      />
    );
  }
  // The index in each key keeps two questions with the same text apart.
  return (
    <div className={styles.tab}>
      <ScenarioList
        label="Suggested scenarios"
        scenarios={questions}
        getKey={({ question }, index) => `${index}-${question}`}
        isRefreshing={isFetching}
        isRevealed={progress.status === "revealed"}
        renderScenario={({ question }, isLast) => (
          <PlaygroundScenarioItem
            title={question}
            disabled={disabled || isFetching}
            isLast={isLast}
            onClick={() => onScenarioSelect(question)}
          />
        )}
      />
      {isFetching && <GenerationStatus progress={{ status: "refreshing" }} questionsCount={questions.length} />}
    </div>
  );
}

/**
 * The dialogs are mounted here only for modal types that start with "add"; with no modal open the
 * selector gives false.
 */
function AddKnowledge({ agentId }: { agentId: string }) {
  // A source that is open over the playground has the dialogs to delete it.
  const isAdding = useKnowledgeHubStore(({ currentModal }) => currentModal?.type.startsWith("add") ?? false);
  return (
    <>
      <AddKnowledgeSourceMenu
        withIcon
        listFullWidth
        buttonProps={{ children: "Add knowledge sources" }}
        {...useAddKnowledgeHandlers(agentId)}
      />
      {isAdding && <KnowledgeModals from="ai-agent" />}
    </>
  );
}

/**
 * Those who can't manage agents see the same text without the menu.
 */
function NoSources({ agentId }: { agentId: string }) {
  const canManage = useCanManageAiAgents();
  return (
    <EmptyState
      centered
      title="No suggested questions"
      description="We couldn't suggest questions based on your AI Agent's knowledge. Write your own message to test it."
      actions={canManage && <AddKnowledge agentId={agentId} />}
    />
  );
}

function Syncing({ agentId }: { agentId: string }) {
  const navigate = useNavigate();
  return (
    <EmptyState
      centered
      title="Your uploaded knowledge is syncing"
      description="Suggested questions will appear after syncing finishes"
      actions={
        <Button size="sm" onClick={() => navigate(getKnowledgeRootPath(agentId))}>
          View knowledge
        </Button>
      }
    />
  );
}
