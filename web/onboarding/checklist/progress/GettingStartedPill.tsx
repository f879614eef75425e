/*
 * Shows the step counts as a progress pill and changes its label once they are equal.
 */
import { useChecklistStepCounts } from "../model/checklist-steps";
import { ChecklistProgressPill } from "./ChecklistProgressPill";
import { useCelebrateProgress, useChecklistCelebration } from "./use-checklist-celebration";
import { useChecklistOpener } from "./use-checklist-opener";

/** For a checklist that is a single list. Celebrates its completion. */
export function GettingStartedPill() {
  const counts = useChecklistStepCounts();
  const { completedCount, totalCount } = counts;
  const { isActive, openChecklist } = useChecklistOpener();
  const { celebrate, ...celebration } = useChecklistCelebration();
  // Reduces the counts to two levels, so single steps don't register: 2 of 4 and 3 of 4 both give
  // 0, and 4 of 4 gives 1.
  useCelebrateProgress(completedCount === totalCount ? 1 : 0, celebrate);
  return (
    <ChecklistProgressPill
      {...celebration}
      label={completedCount < totalCount ? "Getting started" : "You’re all set"}
      indicator={{ kind: "progress", ...counts }}
      isActive={isActive}
      onClick={openChecklist}
    />
  );
}
