import { useTransition } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { getOnboardingConfigurationData } from "@/services/onboarding/configuration.get";
import { useSetupStep } from "./SetupStepProvider";
import type { StepOptions } from "./setup-flow.types";
import { useCompleteSetup } from "./use-complete-setup";

/**
 * Ends the active step. A step first awaits its own saving and calls this whether that succeeded or not, unless it has
 * to keep the owner. Nothing else moves the wizard on.
 */
export function useCompleteStep() {
  const [isCompleting, startTransition] = useTransition();
  const completeSetup = useCompleteSetup();
  // The step's own saving may have rendered it again since its handler was created.
  const latestStep = useLatest(useSetupStep());

  function completeStep(options?: StepOptions): void {
    startTransition(async () => {
      const { isLastStepWith, moveToNextStep } = latestStep.current;
      // Read from the cache, since the step may just have changed the answer that decides what follows.
      if (isLastStepWith(getOnboardingConfigurationData() ?? {}, options)) await completeSetup();
      else moveToNextStep(options);
    });
  }
  return { completeStep, isCompleting };
}
