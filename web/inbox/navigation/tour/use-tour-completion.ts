import { showToast } from "@/design-system/toast/toasts";
import { useSetRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { track } from "@/services/analytics/analytics.instance";
import type { TourState } from "@/services/onboarding/onboarding.types";
import { recordTour } from "@/services/onboarding/tours";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { type ProductTourId, useProductTourStore } from "@/stores/onboarding/product-tour";
import { tourRegistry } from "./tour-registry";

interface TourCompletionOptions {
  tourId: ProductTourId;
  hasCompletedOrSkipped: boolean;
  currentStepNumber: number;
  stepMax: number;
}

export function useTourCompletion({
  tourId,
  hasCompletedOrSkipped,
  currentStepNumber,
  stepMax,
}: TourCompletionOptions) {
  const { mutate: setRoutingStatus } = useSetRoutingStatus({
    onError: () => showToast({ kind: "error", content: "Failed to update accepting chats status" }),
  });

  function finish(flag: keyof TourState): void {
    track().tourFinished({ current_step: String(currentStepNumber), total_steps: String(stepMax), tour_name: tourId });
    if (!hasCompletedOrSkipped) {
      void recordTour(tourRegistry[tourId].key, flag);
      // The first tour leaves every list in sight; a replay keeps the groups as the agent has set them.
      const { sectionsUnfoldState, setSectionsUnfoldState } = useInboxNavigationStore.getState();
      setSectionsUnfoldState({ ...sectionsUnfoldState, chats: true, tickets: true, "ai-agents": true });
    }
    useProductTourStore.getState().stopTour();
  }

  return {
    completeTour(withAcceptingChats = false): void {
      if (withAcceptingChats) setRoutingStatus({ data: { status: RoutingStatus.AcceptingChats } });
      finish("completed");
    },
    skipTour: () => finish("skipped"),
  };
}
