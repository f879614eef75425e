import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { logError } from "@/foundation/observability/log-error";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { getOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";

const OnboardingModalsHost = lazyWhenOnline(
  async () => (await import("@/onboarding/modals/OnboardingModalsHost")).OnboardingModalsHost,
);

function handleError(error: unknown): void {
  logError("Error in OnboardingModalsPortal:", error);
  // Tooltips wait until the open modal is closed.
  getOnboardingModalsStore().getState().closeModal();
}

/** The modals that onboarding shows over the whole application. Their failure leaves the rest of the page unaffected. */
export const OnboardingModalsPortal = () => (
  <AfterFirstScreen>
    <ContentBoundary onError={handleError}>
      <OnboardingModalsHost />
    </ContentBoundary>
  </AfterFirstScreen>
);
