/*
 * Asks the completion rule of one step whether it is done, and hands the step's key to
 * useRecording while the progress doesn't say so yet.
 */
import { useLatest } from "@/foundation/react/use-latest";
import { track } from "@/services/analytics/analytics.instance";
import type { OnboardingProgress } from "@/services/onboarding/onboarding.types";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { type ChecklistStep, isChecklistStepCompleted } from "../../model/checklist-steps";
import { useChecklistEventProperties } from "../../model/use-checklist-event-properties";
import { stepCompletionRules } from "./step-completion-rules";
import { useRecording } from "./use-recording";

export interface ProgressUpdate {
  updateProgress: (changes: Partial<OnboardingProgress>) => Promise<unknown>;
  /** Another watcher's update is on its way. */
  updateProgressPending: boolean;
}

/**
 * A hook for steps without a rule, so that the component can call one in either case.
 */
const useNever = () => false;

/** Marks a step as completed once it is done in the workspace, also when it was skipped. */
export function ChecklistStepWatcher({
  step: { key, status },
  updateProgress,
  updateProgressPending,
}: ProgressUpdate & { step: ChecklistStep }) {
  const useIsDone = stepCompletionRules[key] ?? useNever;
  // The rule comes first because it is a hook: behind another condition, `&&` would skip it in
  // some renders.
  const isDue = useIsDone() && !isChecklistStepCompleted(status) && !updateProgressPending;
  const eventProperties = useLatest(useChecklistEventProperties());
  useRecording(isDue ? key : null, async () => {
    // The loaded progress may be newer than the status from the last render; then no second event
    // is tracked.
    if (getOnboardingProgressData()?.checklist_steps[key] === "completed") return;
    await updateProgress({ checklist_steps: { [key]: "completed" } });
    track().onboardingChecklistStepCompleted({ ...eventProperties.current, step_name: key });
  });
  return null;
}
