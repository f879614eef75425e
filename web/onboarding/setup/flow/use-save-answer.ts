import { omit } from "es-toolkit";
import {
  getOnboardingConfigurationData,
  setOnboardingConfigurationData,
} from "@/services/onboarding/configuration.get";
import { useUpdateOnboardingConfiguration } from "@/services/onboarding/configuration.update";
import type { OnboardingConfiguration } from "@/services/onboarding/onboarding.types";
import { useSetupStep } from "./SetupStepProvider";

/**
 * Saves an answer that decides which steps follow. An answer that the service refuses holds in the wizard all the same,
 * and is sent again before the set-up is completed.
 */
export function useSaveAnswer() {
  const { storage } = useSetupStep();
  const { mutateAsync: updateConfiguration } = useUpdateOnboardingConfiguration();

  return async function saveAnswer(answer: Partial<OnboardingConfiguration>): Promise<void> {
    try {
      await updateConfiguration(answer);
      storage.setUnsentAnswers(omit(storage.getUnsentAnswers(), Object.keys(answer) as (keyof typeof answer)[]));
    } catch (error) {
      storage.setUnsentAnswers({ ...storage.getUnsentAnswers(), ...answer });
      setOnboardingConfigurationData({ ...getOnboardingConfigurationData(), ...answer });
      throw error;
    }
  };
}
