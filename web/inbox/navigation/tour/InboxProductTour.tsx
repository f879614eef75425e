import { useEffect } from "react";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { useIsTourDone } from "@/services/onboarding/tours";
import { type ProductTourId, useProductTourStore } from "@/stores/onboarding/product-tour";
import { useIsNarrowWindow } from "../../narrow/use-narrow-layout";
import styles from "./InboxProductTour.module.css";
import { TourOverlay } from "./TourOverlay";
import { TourStepCard, TourTypingBubbles } from "./TourStepViews";
import { type TourHandlers, tourRegistry } from "./tour-registry";
import { useTourCompletion } from "./use-tour-completion";

/** Gives the tour the screen: the navigation stays in sight, and no shortcut of the application runs. */
function useTourMode(): void {
  const { isNavigationPinned, setIsNavigationPinned, setUnpinnedNavigationVisibility } = useAppFrame();
  const { markAsSeenInSession, stopTour } = useProductTourStore.getState();
  const isNarrow = useIsNarrowWindow();

  useEffect(() => {
    if (!isNavigationPinned) setIsNavigationPinned(true);
  }, [isNavigationPinned, setIsNavigationPinned]);

  useEffect(() => {
    if (isNarrow) stopTour();
  }, [isNarrow, stopTour]);

  useEffect(() => {
    markAsSeenInSession();
    setUnpinnedNavigationVisibility(true);
    const stop = (event: KeyboardEvent) => event.stopPropagation();
    document.addEventListener("keydown", stop, true);
    return () => {
      document.removeEventListener("keydown", stop, true);
      setUnpinnedNavigationVisibility(false);
    };
  }, [markAsSeenInSession, setUnpinnedNavigationVisibility]);
}

interface TourStepFooterProps extends TourHandlers {
  stepNumber: number;
  stepMax: number;
  canSkip: boolean;
  finishLabel?: string;
}

function TourStepFooter({
  stepNumber,
  stepMax,
  canSkip,
  finishLabel = "Finish tour",
  ...handlers
}: TourStepFooterProps) {
  if (stepNumber === stepMax) {
    return (
      <>
        <Button kind="primary" size="lg" onClick={handlers.handleComplete}>
          {finishLabel}
        </Button>
        {stepMax > 1 && (
          <Button kind="plain" size="lg" onClick={() => useProductTourStore.getState().setCurrentStepIndex(1)}>
            Restart tour
          </Button>
        )}
      </>
    );
  }
  return (
    <>
      <Button kind="primary" size="lg" onClick={handlers.handleNextStep}>
        Next
      </Button>
      {canSkip && (
        <Button kind="plain" size="lg" onClick={handlers.handleSkip}>
          Skip
        </Button>
      )}
      <Text as="span" size="sm" className={styles.counter}>
        {stepNumber} of {stepMax}
      </Text>
    </>
  );
}

/** Shows the current step. Mount it only while its tour is the active one. */
export function InboxProductTour({ tourId }: { tourId: ProductTourId }) {
  const { key, steps } = tourRegistry[tourId];
  const index = useProductTourStore((state) => state.currentStepIndex);
  const hasCompletedOrSkipped = useIsTourDone(key) === true;
  // The greeting at index 0 isn't counted.
  const stepNumber = index;
  const stepMax = steps.length - 1;
  const { completeTour, skipTour } = useTourCompletion({
    tourId,
    hasCompletedOrSkipped,
    currentStepNumber: stepNumber,
    stepMax,
  });
  useTourMode();

  const step = steps[index];
  if (!step) return null;
  const handlers: TourHandlers = {
    handleNextStep: () =>
      steps[index + 1] ? useProductTourStore.getState().setCurrentStepIndex(index + 1) : completeTour(true),
    handleComplete: () => completeTour(),
    handleSkip: skipTour,
  };
  return (
    <TourOverlay key={index} targetId={step.id} placement={step.placement}>
      {step.type === "bubble" ? (
        <TourTypingBubbles {...step.bubbleStepContent} cta={step.bubbleStepContent.cta?.(handlers)} />
      ) : (
        <TourStepCard
          {...step.stepContent}
          footer={
            <TourStepFooter
              {...handlers}
              {...{ stepNumber, stepMax }}
              canSkip={hasCompletedOrSkipped}
              finishLabel={step.finishLabel}
            />
          }
        />
      )}
    </TourOverlay>
  );
}
