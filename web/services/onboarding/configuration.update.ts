import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { setOnboardingConfigurationData } from "./configuration.get";
import { onboardingClient } from "./onboarding.instance";
import type { OnboardingConfiguration } from "./onboarding.types";

/** One update at a time, since each response replaces the cached map of channels. */
export const useUpdateOnboardingConfiguration = createMutationHook({
  scope: "onboarding-configuration",
  mutationFn: (changes: Partial<OnboardingConfiguration>) => unwrap(onboardingClient().updateConfiguration(changes)),
  onSuccess: setOnboardingConfigurationData,
});
