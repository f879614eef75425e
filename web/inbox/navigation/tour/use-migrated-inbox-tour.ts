import { useEffect } from "react";
import { isOnboardingModalRequested } from "@/foundation/paths/onboarding-paths";
import { useRouterState } from "@/routing/use-router-state";
import { track } from "@/services/analytics/analytics.instance";
import { authService } from "@/services/auth/auth.instance";
import { useLegacyProductsOrEmpty } from "@/services/onboarding/legacy-products.get";
import { recordTour, useIsTourDone } from "@/services/onboarding/tours";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { ProductTourIds, useProductTourStore } from "@/stores/onboarding/product-tour";
import { useIsNarrowWindow } from "../../narrow/use-narrow-layout";

/** Starts the tour once for each user of a migrated workspace. A narrow window has no room for it, and skips it. */
export function useMigratedInboxTour(): void {
  const isMigrated = Boolean(useLegacyProductsOrEmpty().data?.legacy_products.length);
  const concernsUser = isMigrated && authService().getCapabilities().supportsProductTours;
  const isOutstanding = useIsTourDone("migrated_inbox", { enabled: concernsUser }) === false && concernsUser;
  const isNarrow = useIsNarrowWindow();
  const hasSeenTour = useProductTourStore((state) => state.isVisible || state.hasSeenTourInSession);
  const isModalOpen = useOnboardingModalsStore((state) => state.currentModal !== null);
  const isModalRequested = useRouterState(({ location }) => isOnboardingModalRequested(location.search));

  useEffect(() => {
    if (!isOutstanding) return;
    if (isNarrow) {
      void recordTour("migrated_inbox", "skipped");
    } else if (!hasSeenTour && !isModalOpen && !isModalRequested) {
      track().tourStarted({ placement: "auto", tour_name: ProductTourIds.MigratedInbox });
      useProductTourStore.getState().startTour(ProductTourIds.MigratedInbox);
    }
  }, [isOutstanding, isNarrow, hasSeenTour, isModalOpen, isModalRequested]);
}
