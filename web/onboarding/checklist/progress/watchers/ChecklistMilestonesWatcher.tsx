/*
 * Compares the milestones that belong to the current stage with those in the onboarding progress,
 * posts the missing ones in a single update and then tracks an event for each.
 */
import { useLatest } from "@/foundation/react/use-latest";
import { track } from "@/services/analytics/analytics.instance";
import type { OnboardingProgress } from "@/services/onboarding/onboarding.types";
import { fetchOnboardingProgress, useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import { type ChecklistStage, useChecklistStage } from "../../model/checklist-stage";
import { useChecklistEventProperties } from "../../model/use-checklist-event-properties";
import { stageMilestones } from "./stage-milestones";
import { useRecording } from "./use-recording";

/**
 * At "keep-growing" with channel_live already there, this leaves only first_goal.
 */
const getMissingMilestones = (stage: ChecklistStage, { checklist_milestones: reached }: OnboardingProgress) =>
  stageMilestones[stage].filter((milestone) => reached[milestone] === undefined);

/** Records the milestones of the stage that the workspace has reached. */
export function ChecklistMilestonesWatcher() {
  const stage = useChecklistStage();
  const missing = getMissingMilestones(stage, useSuspenseOnboardingProgress().data);
  const eventProperties = useLatest(useChecklistEventProperties());
  const { mutateAsync, isPending } = useUpdateOnboardingProgress();
  // The joined names are the key, such as "channel_live,first_goal", so a later stage with other
  // missing names is recorded anew.
  useRecording(missing.length > 0 && !isPending ? missing.join() : null, async () => {
    // A teammate's window may have recorded them since.
    const milestones = getMissingMilestones(stage, await fetchOnboardingProgress());
    // Returning counts as success: useRecording takes the key as recorded, and nothing is posted
    // or tracked twice.
    if (milestones.length === 0) return;
    await mutateAsync({ checklist_milestones: Object.fromEntries(milestones.map((name) => [name, "completed"])) });
    for (const checklist_milestone of milestones)
      track().onboardingChecklistMilestoneCompleted({ ...eventProperties.current, checklist_milestone });
  });
  return null;
}
