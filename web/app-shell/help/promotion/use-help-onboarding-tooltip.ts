/*
 * Decides when the introduction to help appears. It must be within the promotion window, unseen,
 * and free of a tour or onboarding modal for 3 seconds on end; then it is marked as seen and stays
 * for this mount.
 */
import { useEffect, useState } from "react";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { useFeaturePromoWindow } from "@/services/onboarding/use-feature-promo-window";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { useSeenMark } from "@/services/user-configuration/use-seen-mark";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useProductTourStore } from "@/stores/onboarding/product-tour";

const DELAY = 3000;

/** Introduces the help menu once to those who knew the product before it. A tour or a modal comes first. */
export function useHelpOnboardingTooltip(): { isShown: boolean; isActive: boolean } {
  const [hasAppeared, setHasAppeared] = useState(false);
  const isInWindow = useFeaturePromoWindow(FeatureReleaseDates.Help);
  const { isUnseen, markSeen } = useSeenMark(getStoreKeys().APP_CORE.HELP.ONBOARDING_TOOLTIP_SEEN);
  const isTourVisible = useProductTourStore((state) => state.isVisible);
  const isModalOpen = useOnboardingModalsStore((state) => state.currentModal !== null);
  const isSuppressed = isTourVisible || isModalOpen;
  const isDue = isInWindow && isUnseen && !isSuppressed;

  useEffect(() => {
    if (!isDue || hasAppeared) return;
    const timer = setTimeout(() => {
      // Marking as seen makes isDue false, so this local state has to keep the tooltip up.
      setHasAppeared(true);
      markSeen();
    }, DELAY);
    // A tour or modal that opens meanwhile cancels the wait, which later starts from zero.
    return () => clearTimeout(timer);
  }, [isDue, hasAppeared, markSeen]);

  // A tour or modal hides it for the time being; it returns afterwards without another delay.
  const isShown = hasAppeared && !isSuppressed;
  return { isShown, isActive: isShown || isDue };
}
