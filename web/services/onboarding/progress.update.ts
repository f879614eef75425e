import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { onboardingClient } from "./onboarding.instance";
import type { OnboardingProgress } from "./onboarding.types";
import { setOnboardingProgressData } from "./progress.get";

/** One update at a time, since each response replaces the maps of the cached record. */
export const useUpdateOnboardingProgress = createMutationHook({
  scope: "onboarding-progress",
  mutationFn: (changes: Partial<OnboardingProgress>) => unwrap(onboardingClient().updateProgress(changes)),
  onSuccess: setOnboardingProgressData,
});
