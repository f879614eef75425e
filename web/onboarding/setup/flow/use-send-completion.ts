import { useCallback } from "react";
import { track } from "@/services/analytics/analytics.instance";
import { useUpdateOnboardingConfiguration } from "@/services/onboarding/configuration.update";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import type { SetupCompletion, SetupStorage } from "./setup-storage";

/** Completes the set-up on the service, after the answers that it hasn't taken yet, and forgets it on this device. */
export function useSendCompletion() {
  const { mutateAsync: updateConfiguration } = useUpdateOnboardingConfiguration();
  const { mutateAsync: updateProgress } = useUpdateOnboardingProgress();
  return useCallback(
    async (storage: SetupStorage, { progress, event }: SetupCompletion) => {
      const answers = storage.getUnsentAnswers();
      if (Object.keys(answers).length > 0) await updateConfiguration(answers);
      await updateProgress(progress);
      storage.clear();
      track().setupFlowCompleted(event);
    },
    [updateConfiguration, updateProgress],
  );
}
