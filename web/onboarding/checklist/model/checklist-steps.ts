import { useMemo } from "react";
import { type ChecklistStepKey, GET_STARTED_STEPS, MIGRATED_STEPS } from "@/services/onboarding/checklist-step-keys";
import { useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";

export type ChecklistStepStatus = "todo" | "completed" | "skipped";

export interface ChecklistStep {
  key: ChecklistStepKey;
  status: ChecklistStepStatus;
  /** Always done, and can't be opened. */
  mocked: boolean;
}

/** Done by the mere existence of the account. */
const MOCKED_STEPS: readonly ChecklistStepKey[] = ["create_account"];

/** Tracked steps can be opened, are watched for their completion, and together complete the checklist. */
export const isTrackedChecklistStep = ({ mocked }: ChecklistStep): boolean => !mocked;

/** A skipped step isn't completed. */
export const isChecklistStepCompleted = (status: ChecklistStepStatus): boolean => status === "completed";

/** The steps of this workspace's checklist, in their order. Suspends until they are known. */
export function useChecklistSteps(): ChecklistStep[] {
  const isMigrated = useIsMigratedChecklistDue();
  const { checklist_steps: statuses } = useSuspenseOnboardingProgress().data;
  return useMemo(
    () =>
      (isMigrated ? MIGRATED_STEPS : GET_STARTED_STEPS).map((key) => {
        const mocked = MOCKED_STEPS.includes(key);
        return { key, mocked, status: mocked ? "completed" : (statuses[key] ?? "todo") };
      }),
    [isMigrated, statuses],
  );
}

/** How many of the tracked steps are completed. */
export function useChecklistStepCounts(): { completedCount: number; totalCount: number } {
  const tracked = useChecklistSteps().filter(isTrackedChecklistStep);
  return {
    completedCount: tracked.filter(({ status }) => isChecklistStepCompleted(status)).length,
    totalCount: tracked.length,
  };
}
