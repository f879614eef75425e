import { useState } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipInfo } from "@/design-system/tooltip/TooltipInfo";
import { logError } from "@/foundation/observability/log-error";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { authService } from "@/services/auth/auth.instance";
import { useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ConfettiProvider } from "../../celebration/ConfettiProvider";
import { useConfetti } from "../../celebration/use-confetti";
import { useChecklistStepCounts, useOwnChecklistSteps } from "../model/checklist-steps";
import { ChecklistStagePill } from "./ChecklistStagePill";
import { GettingStartedPill } from "./GettingStartedPill";
import { useChecklistPillHint } from "./use-checklist-pill-hint";
import { ChecklistWatchers } from "./watchers/ChecklistWatchers";
import { Milestone } from "./watchers/stage-milestones";

/** The checklist is over once no step is left to do and the first goal has been reached. */
function useIsChecklistOver(): boolean {
  const { checklist_completed, checklist_milestones } = useSuspenseOnboardingProgress().data;
  const areStepsSettled = useOwnChecklistSteps().every(({ status }) => status !== "todo");
  return (checklist_completed || areStepsSettled) && checklist_milestones[Milestone.FirstGoal] === "completed";
}

/** The hint comes only once, so work on the screen below doesn't close it. */
const KEEP_OPEN = { outsidePress: false, ancestorScroll: false };

function PillWithHint() {
  const isMigrated = useIsMigratedChecklistDue();
  const { intersectionRef } = useConfetti();
  const { isHintVisible, dismissHint } = useChecklistPillHint();
  const { completedCount, totalCount } = useChecklistStepCounts();
  return (
    <Tooltip
      portal
      triggerOnHover={false}
      isVisible={isHintVisible && completedCount < totalCount}
      onClose={dismissHint}
      useDismissHookProps={KEEP_OPEN}
      placement="bottom-start"
      triggerRenderer={<div ref={intersectionRef}>{isMigrated ? <GettingStartedPill /> : <ChecklistStagePill />}</div>}
    >
      <TooltipInfo
        title="Your checklist is here"
        text="Come back any time to see what’s left to set up."
        handleCloseAction={dismissHint}
      />
    </Tooltip>
  );
}

function ChecklistProgress() {
  // The pill stays until the next page load, so that the last step is celebrated too.
  const isOver = useIsChecklistOver();
  const [wasOver] = useState(isOver);
  // Without chats, only the checklist of a migrated workspace can be used.
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const isMigrated = useIsMigratedChecklistDue();
  if (wasOver || !(hasChats || isMigrated)) return null;
  const isSupportSession = authService().getCapabilities().shouldShowGhostLoginAlert;
  return (
    <>
      <ConfettiProvider>
        <RetriedBoundary onError={(error) => logError("Error in the onboarding checklist's pill", error)}>
          <PillWithHint />
        </RetriedBoundary>
      </ConfettiProvider>
      {!isSupportSession && <ChecklistWatchers />}
    </>
  );
}

/** Follows the onboarding checklist in the top bar: a pill that opens it, and the watchers that record its progress. */
export const ChecklistProgressArea = () => (
  <RetriedBoundary>
    <ChecklistProgress />
  </RetriedBoundary>
);
