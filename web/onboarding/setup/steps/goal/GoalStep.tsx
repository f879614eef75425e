/*
 * Lets the owner choose one of three goals and saves it as the intent answer. Picking a card
 * updates the goal and a run counter, both passed to the preview beside the form; nothing is sent
 * until the form is submitted. The submit button stays disabled without a goal, and the cards are
 * locked while the answer is being saved.
 */
import { useEffect, useState } from "react";
import { SelectableCard } from "@/design-system/selectable-card/SelectableCard";
import { track } from "@/services/analytics/analytics.instance";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import { useSubmitAnswer } from "../../flow/use-submit-answer";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { getGoalCustomers } from "../../preview/intent-overview/intent-metrics";
import { preloadAsset } from "../../preview/preload-asset";
import { SetupPreview } from "../../preview/SetupPreview";
import styles from "./GoalStep.module.css";

const GOALS: readonly { intent: OnboardingIntent; label: string; description: string }[] = [
  { intent: "sales", label: "Grow sales", description: "Recommend products and turn visitors into buyers." },
  { intent: "support", label: "Serve more customers", description: "Answer questions fast, even while you're away." },
  { intent: "leads", label: "Qualify more leads", description: "Collect the details of visitors who are interested." },
];

/** Asks what the business wants to reach first. */
export function GoalStep() {
  const [goal, setGoal] = useState<OnboardingIntent>();
  // Goes up with each call of selectGoal, even when the goal stays the same: two picks of "sales"
  // take it from 0 to 2, so the preview can tell them apart.
  const [runId, setRunId] = useState(0);
  const { submitAnswer, isBusy } = useSubmitAnswer();

  // The empty dependency list requests the assets on mount, before a card is picked.
  useEffect(() => Object.values(getGoalCustomers()).forEach(preloadAsset), []);

  function selectGoal(intent: OnboardingIntent): void {
    setGoal(intent);
    setRunId((id) => id + 1);
  }

  // Without a goal this returns undefined and sends nothing; the check also narrows goal to a
  // defined intent for the answer and the event.
  const submit = () =>
    goal &&
    submitAnswer(
      { intent: goal },
      {
        logMessage: "Error saving intent:",
        onSaved: () => track().setupFlowUsecaseStepCompleted({ onboarding_use_case: goal }),
      },
    );

  // Before a choice the preview falls back to "sales", and hasSelection is false to mark that as a
  // default. No card is shown as selected then, because the cards compare with the real goal.
  return (
    <>
      <SetupStepLayout
        title={
          <>
            Let's get your first win.
            <br />
            Where do we start?
          </>
        }
        description="Start with one. Expand later."
        onSubmit={submit}
        primaryButton={{ disabled: !goal || isBusy, loading: isBusy }}
        primaryButtonDisabledTooltip="Select an option to continue"
      >
        <div role="radiogroup" aria-label="First goal" aria-busy={isBusy} className={styles.goals}>
          {GOALS.map(({ intent, label, description }) => (
            <SelectableCard
              key={intent}
              selectionType="radio"
              label={label}
              description={description}
              selected={intent === goal}
              disabled={isBusy}
              onClick={() => selectGoal(intent)}
            />
          ))}
        </div>
      </SetupStepLayout>
      <SetupPreview type="intent-overview" intent={goal ?? "sales"} runId={runId} hasSelection={goal !== undefined} />
    </>
  );
}
