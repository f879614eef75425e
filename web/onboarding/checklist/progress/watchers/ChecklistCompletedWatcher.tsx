/*
 * Turns the state of all the steps into a single key for useRecording, which then posts the
 * completion and tracks it.
 */
import { useLatest } from "@/foundation/react/use-latest";
import { track } from "@/services/analytics/analytics.instance";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { type ChecklistStep, isChecklistStepCompleted } from "../../model/checklist-steps";
import { useChecklistEventProperties } from "../../model/use-checklist-event-properties";
import type { ProgressUpdate } from "./ChecklistStepWatcher";
import { useRecording } from "./use-recording";

/** Marks the whole checklist as completed once each of its steps is. */
export function ChecklistCompletedWatcher({
  steps,
  updateProgress,
  updateProgressPending,
}: ProgressUpdate & { steps: ChecklistStep[] }) {
  const isRecorded = useSuspenseOnboardingProgress().data.checklist_completed;
  // The length check matters because `every` is true for an empty list, which would complete a
  // checklist without steps.
  const areAllDone = steps.length > 0 && steps.every(({ status }) => isChecklistStepCompleted(status));
  const eventProperties = useLatest(useChecklistEventProperties());
  useRecording(areAllDone && !isRecorded && !updateProgressPending ? "checklist" : null, async () => {
    // Awaited first, so a refused update tracks nothing and is tried again after a minute.
    await updateProgress({ checklist_completed: true });
    track().onboardingChecklistCompleted(eventProperties.current);
  });
  return null;
}
