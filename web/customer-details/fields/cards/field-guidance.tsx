/*
 * Wraps parts of the details panel in hints that show once, within a set number of days of a
 * release. The wrappers decide whether a hint may appear and give `GuidanceTooltip` the callbacks
 * that record what happened; outside the window they return their children as they are. One hint
 * is remembered by a seen mark, the other by the state of a tour.
 */
import type { ReactNode } from "react";
import { track } from "@/services/analytics/analytics.instance";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { recordTour, useIsTourDone } from "@/services/onboarding/tours";
import { useFeaturePromoWindow } from "@/services/onboarding/use-feature-promo-window";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { GuidanceTooltip } from "./GuidanceTooltip";

const PROMOTION_DAYS = 14;
const TOUR = "qualification_details";

interface GuidanceProps {
  isGuided: boolean;
  children: ReactNode;
}

/**
 * A component of its own, because the hook for the seen mark can't be called conditionally and
 * isn't needed outside the promotion.
 */
function KeyDetailsTooltip({ children }: { children: ReactNode }) {
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().CUSTOMERS.FIELDS.KEY_DETAILS_SEEN);
  return (
    <GuidanceTooltip
      isEligible={isUnseen}
      title="Keep key details at hand"
      text="Note what you learn about a customer here. Your whole team sees it in every chat and ticket."
      onShown={() => {
        // The tooltip ignores eligibility once it has shown, so the mark doesn't close the hint
        // that is still open.
        markSeen();
        track().keyDetailsOnboardingShown({});
      }}
      onConfirm={() => track().keyDetailsOnboardingClicked({})}
      onDismiss={() => track().keyDetailsOnboardingDismissed({})}
    >
      {children}
    </GuidanceTooltip>
  );
}

/** Points the first customer context field out once per user, in the weeks after the release. */
export function KeyDetailsOnboarding({ isGuided, children }: GuidanceProps) {
  const isPromoted = useFeaturePromoWindow(FeatureReleaseDates.CustomerFields, PROMOTION_DAYS);
  return isGuided && isPromoted ? <KeyDetailsTooltip>{children}</KeyDetailsTooltip> : children;
}

/** Points the qualification card out once per user, in the weeks after its release. */
export function QualificationDetailsTour({ isGuided, children }: GuidanceProps) {
  // The hook stands before `isGuided`, as the reverse order would skip it on some renders and
  // break the order of hooks.
  const enabled = useFeaturePromoWindow(FeatureReleaseDates.QualificationDetails, PROMOTION_DAYS) && isGuided;
  const isDone = useIsTourDone(TOUR, { enabled });
  if (!enabled) return children;
  // Showing the hint records the tour as skipped straight away, and "Got it" then records it as
  // completed. A user who closes the hint or leaves the page therefore stays at skipped.
  return (
    <GuidanceTooltip
      isEligible={isDone === false}
      title="Qualify leads while you chat"
      text="Fill in these details as you learn them. Once all are known, the customer becomes a qualified lead."
      onShown={() => void recordTour(TOUR, "skipped")}
      onConfirm={() => void recordTour(TOUR, "completed")}
    >
      {children}
    </GuidanceTooltip>
  );
}
