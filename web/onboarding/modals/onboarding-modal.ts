import type { ComponentType } from "react";
import type { OnboardingModalId } from "@/stores/onboarding/onboarding-modals";

/** A modal that opens by itself. Routes are patterns of the router, such as `/settings/websites/*`. */
export interface OnboardingModal {
  id: OnboardingModalId;
  /** Whether the modal wants to show, or undefined while that isn't known. It may suspend or throw. */
  useCondition: () => boolean | undefined;
  /** Loaded on demand, with `lazyWhenOnline`. The host renders it in a portal; it closes itself with `closeModal`. */
  Component: ComponentType;
  /**
   * Where the modal must not show. If it wants to, and no other modal can show, none opens in this session any more.
   */
  blockedRoutes?: readonly string[];
  /** Where the modal waits, while a later one may show. */
  deferredRoutes?: readonly string[];
  /** Where it waits too, in a session that began with the set-up wizard. */
  setupSessionDeferredRoutes?: readonly string[];
  /**
   * Opens although the session already had its modal, and doesn't count as one. It opens again as long as its condition
   * holds, so dismissing it must end the condition.
   */
  ignoresShownInSessionGate?: boolean;
}
