/*
 * Takes the user through one question about an HTTP request in two steps, setting the request up
 * and then testing it. The card seeds a draft from the proposed request and puts it into a context
 * above both steps, so going back from the test loses no edits. Once the question is neither
 * active nor arriving, a read-only card takes the place of both steps.
 */
import { useMemo, useState } from "react";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { AssistantText } from "../messages/AssistantText";
import type { InteractionCardProps } from "../questions/interaction-cards";
import { ConfigureStep } from "./ConfigureStep";
import { HttpTaskDraftProvider, useHttpTaskDraft } from "./HttpTaskDraftProvider";
import { toDraft, toVariableSources } from "./http-task-draft";
import { SavedHttpTaskCard } from "./SavedHttpTaskCard";
import { TestApiStep } from "./test-step/TestApiStep";

function ConfigureTaskSteps({ entry, isActive }: InteractionCardProps) {
  const { interactionId, requestId, text, environment } = entry;
  const { draft } = useHttpTaskDraft();
  const variableSources = useMemo(() => toVariableSources(environment), [environment]);
  const isAnswered = useSkillBuilderStore(({ answeredInteractions }) => answeredInteractions.includes(interactionId));
  /** The question came a moment ago, and its request is about to end. */
  const isArriving = useSkillBuilderStore(({ activeRequestId }) => activeRequestId === requestId);
  const [isTesting, setIsTesting] = useState(false);
  // Checked before isTesting, so a question that is over shows its summary even if the test step
  // was open.
  if (!isActive && !isArriving) return <SavedHttpTaskCard draft={draft} isSaved={isAnswered} />;
  if (isTesting)
    return (
      <TestApiStep
        draft={draft}
        interactionId={interactionId}
        variableSources={variableSources}
        onBack={() => setIsTesting(false)}
      />
    );
  return (
    <>
      {text && <AssistantText text={text} />}
      <ConfigureStep variableSources={variableSources} onContinue={() => setIsTesting(true)} />
    </>
  );
}

/** Has a request set up and tested, and answers the question with it. */
export function ConfigureTaskCard(props: InteractionCardProps) {
  // The initializer runs at the first render only, so a later change of the entry doesn't
  // overwrite what the user has typed.
  const [initialDraft] = useState(() => toDraft(props.entry.requestConfig));
  return (
    <HttpTaskDraftProvider initialDraft={initialDraft}>
      <ConfigureTaskSteps {...props} />
    </HttpTaskDraftProvider>
  );
}
