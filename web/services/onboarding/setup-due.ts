import { checkPermission, Permission } from "../permissions/permissions";
import type { OnboardingProgress } from "./onboarding.types";
import { ensureOnboardingProgress } from "./progress.get";

/** An owner goes through the wizard even if an invited administrator was faster. */
export const isSetupDone = (progress: OnboardingProgress, isOwner: boolean): boolean =>
  progress.setup_completed && (!isOwner || progress.setup_owner_completed);

/** Whether the owner has left the set-up of their business before its end. */
export async function isSetupDue(): Promise<boolean> {
  const isOwner = await checkPermission(Permission.ViewOwnerSetupSteps);
  return isOwner && !isSetupDone(await ensureOnboardingProgress(), isOwner);
}
