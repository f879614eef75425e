import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { setOnboardingConfigurationData } from "./configuration.get";
import { onboardingClient } from "./onboarding.instance";
import type { OnboardingConfiguration } from "./onboarding.types";

export const useUpdateOnboardingConfiguration = createMutationHook({
  mutationFn: (changes: Partial<OnboardingConfiguration>) => unwrap(onboardingClient().updateConfiguration(changes)),
  onSuccess: setOnboardingConfigurationData,
});
