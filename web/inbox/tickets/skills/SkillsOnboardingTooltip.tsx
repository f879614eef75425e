/*
 * Shows a promotional tooltip for skills beside a trigger element, after a short wait. The hook
 * moves a state in the shared inbox store from "pending" to "shown" and, on dismissal, to
 * "closed", and marks the tooltip as seen along the way. The component keeps no state of its own:
 * the caller renders it while `isShown` is true and routes dismissal back to `close`.
 */
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { TooltipCopilot } from "@/design-system/tooltip-copilot/TooltipCopilot";
import { useFeaturePromoWindow } from "@/services/onboarding/use-feature-promo-window";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

const LAUNCH_DATE = "2026-10-23";
const DELAY = 1500;

/** Points the skills out once per user, during the week after their launch. */
export function useTicketSkillsOnboardingTooltip(isEnabled: boolean) {
  const state = useInboxTicketsStore((store) => store.skillsOnboardingTooltipState);
  const setState = useInboxTicketsStore((store) => store.setSkillsOnboardingTooltipState);
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().INBOX.TICKETS.SKILLS_ONBOARDING_TOOLTIP_SEEN);
  const isEligible = useFeaturePromoWindow(LAUNCH_DATE) && isEnabled && isUnseen;

  useEffect(() => {
    if (!isEligible || state !== "pending") return;
    // Unmounting or losing eligibility within the 1500 ms clears the timer, so nothing is marked
    // as seen and a later mount starts the wait anew.
    const timer = setTimeout(() => {
      setState("shown");
      markSeen();
    }, DELAY);
    return () => clearTimeout(timer);
  }, [isEligible, state, setState, markSeen]);

  // `isShown` leaves `isEligible` out, because eligibility includes `isUnseen` and the mark is
  // written at the moment the tooltip appears.
  return {
    isShown: state === "shown" && isEnabled,
    close(): void {
      setState("closed");
      // Closing during the wait uses up the promotion too.
      if (isEligible) markSeen();
    },
  };
}

export function SkillsOnboardingTooltip({
  trigger,
  onClose,
  onTry,
}: {
  trigger: HTMLElement;
  onClose: () => void;
  onTry: () => void;
}) {
  return (
    <FloatingPortal>
      <TooltipCopilot
        isVisible
        placement="bottom"
        floatingStrategy="fixed"
        referenceElement={trigger}
        title="Do routine work in one click"
        text="A skill can tag, assign, summarize and solve a ticket for you."
        onClose={onClose}
        footer={
          <Button kind="primary" size="sm" onClick={onTry}>
            Show skills
          </Button>
        }
      />
    </FloatingPortal>
  );
}
