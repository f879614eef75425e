/**
 * Query keys of the cached onboarding records; reads and cache writes must share them.
 */
export const onboardingKeys = {
  configuration: ["onboarding-configuration", "configuration"],
  progress: ["onboarding-progress", "progress"],
  tours: ["onboarding-tours", "tours"],
};
