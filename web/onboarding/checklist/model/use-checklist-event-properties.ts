/*
 * Gathers the checklist's type and the user's own step counts into one object that callers spread
 * into their events.
 */
import { useMemo } from "react";
import { useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { useChecklistStepCounts } from "./checklist-steps";

/** What every analytics event of the checklist carries. Suspends. */
export function useChecklistEventProperties() {
  const isMigrated = useIsMigratedChecklistDue();
  const { completedCount, totalCount } = useChecklistStepCounts();
  // Keeps the same object until a value changes, so it can serve as a dependency.
  return useMemo(
    () => ({
      checklist_type: isMigrated ? "migrated" : "new",
      completed_steps_count: completedCount,
      steps_count: totalCount,
    }),
    [isMigrated, completedCount, totalCount],
  );
}
