import { useMemo } from "react";
import { type ChecklistStepKey, GET_STARTED_STEPS, MIGRATED_STEPS } from "@/services/onboarding/checklist-step-keys";
import { useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { Permission } from "@/services/permissions/permissions";
import { getInvitableProducts } from "@/services/permissions/use-can-invite-teammates";
import { usePermissionResolver } from "@/services/permissions/use-permission";

export type ChecklistStepStatus = "todo" | "completed" | "skipped";

export interface ChecklistStep {
  key: ChecklistStepKey;
  status: ChecklistStepStatus;
  /** Always done, and can't be opened. */
  mocked: boolean;
}

/** Done by the mere existence of the account. */
const MOCKED_STEPS: readonly ChecklistStepKey[] = ["create_account"];

/** What the screen asks for where a step is done. */
const STEP_PERMISSIONS: Partial<Record<ChecklistStepKey, Permission>> = {
  migrated_visit_ai_agent: Permission.MessagingModuleAccess,
  configure_ai_agent: Permission.ManageAiAgents,
  forward_emails: Permission.ManageEmailSettings,
  connect_widget: Permission.ManageQuintaroApplications,
  connect_channels: Permission.ManageQuintaroApplications,
  connect_domain: Permission.ManageEmailSettings,
};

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

/** Returns a function that tells whether the user may do what a step is about. Suspends. */
export function useMayTakeStep(): (key: ChecklistStepKey) => boolean {
  const { input, resolver } = usePermissionResolver();
  return (key) => {
    if (key === "invite_team") return getInvitableProducts(input).length > 0;
    const permission = STEP_PERMISSIONS[key];
    return !permission || resolver(permission);
  };
}

/** The steps of this workspace that the user may take. The others are left to colleagues. */
export function useOwnChecklistSteps(): ChecklistStep[] {
  const mayTake = useMayTakeStep();
  return useChecklistSteps().filter(({ key }) => mayTake(key));
}

/** How many of the user's tracked steps are completed. */
export function useChecklistStepCounts(): { completedCount: number; totalCount: number } {
  const tracked = useOwnChecklistSteps().filter(isTrackedChecklistStep);
  return {
    completedCount: tracked.filter(({ status }) => isChecklistStepCompleted(status)).length,
    totalCount: tracked.length,
  };
}
