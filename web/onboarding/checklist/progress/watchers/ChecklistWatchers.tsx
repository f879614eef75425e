/*
 * Mounts a watcher for each tracked step that the user may take, one for the whole checklist and,
 * given access to chats, one for the milestones. Each has its own boundary, so an error in one is
 * logged under its name and leaves the others running.
 */
import { logError } from "@/foundation/observability/log-error";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { isTrackedChecklistStep, useChecklistSteps, useMayTakeStep } from "../../model/checklist-steps";
import { ChecklistCompletedWatcher } from "./ChecklistCompletedWatcher";
import { ChecklistMilestonesWatcher } from "./ChecklistMilestonesWatcher";
import { ChecklistStepWatcher } from "./ChecklistStepWatcher";

/** Keeps the onboarding progress up to date with what the workspace has really reached. */
export function ChecklistWatchers() {
  // The completed watcher gets this whole list, not just the steps the user may take: a step
  // reserved for others must still be done before the checklist is.
  const steps = useChecklistSteps().filter(isTrackedChecklistStep);
  const { mutateAsync: updateProgress, isPending: updateProgressPending } = useUpdateOnboardingProgress();
  // Shared by the step watchers and the completed watcher, so an update by one holds back the
  // others while it is pending.
  const update = { updateProgress, updateProgressPending };
  // The services refuse the others what theirs depend on.
  const mayTake = useMayTakeStep();
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  return (
    <>
      {steps
        .filter(({ key }) => mayTake(key))
        .map((step) => (
          <RetriedBoundary
            key={step.key}
            onError={(error) => logError(`Error in onboarding checklist watcher for step: ${step.key}`, error)}
          >
            <ChecklistStepWatcher step={step} {...update} />
          </RetriedBoundary>
        ))}
      <RetriedBoundary onError={(error) => logError("Error in onboarding checklist completed watcher", error)}>
        <ChecklistCompletedWatcher steps={steps} {...update} />
      </RetriedBoundary>
      {hasChats && (
        <RetriedBoundary onError={(error) => logError("Error in onboarding checklist milestones watcher", error)}>
          <ChecklistMilestonesWatcher />
        </RetriedBoundary>
      )}
    </>
  );
}
