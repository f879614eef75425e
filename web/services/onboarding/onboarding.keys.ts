export const onboardingKeys = {
  configuration: ["onboarding-configuration", "configuration"],
  tours: ["onboarding-tours", "tours"],
};
