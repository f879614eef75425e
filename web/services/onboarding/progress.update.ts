import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { onboardingClient } from "./onboarding.instance";
import type { OnboardingProgress } from "./onboarding.types";
import { setOnboardingProgressData } from "./progress.get";

export const useUpdateOnboardingProgress = createMutationHook({
  mutationFn: (changes: Partial<OnboardingProgress>) => unwrap(onboardingClient().updateProgress(changes)),
  onSuccess: setOnboardingProgressData,
});
