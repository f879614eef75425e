import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { ensureWidgetTheme } from "@/services/configuration/properties/widget-theme";
import { ensureOnboardingConfiguration, setOnboardingConfigurationData } from "@/services/onboarding/configuration.get";
import type { OnboardingProgress } from "@/services/onboarding/onboarding.types";
import { ensureOnboardingProgress } from "@/services/onboarding/progress.get";
import { createSetupStorage } from "./setup-storage";

/** An owner goes through the wizard even if an invited administrator was faster. */
export const isSetupDone = (progress: OnboardingProgress, isOwner: boolean): boolean =>
  progress.setup_completed && (!isOwner || progress.setup_owner_completed);

/** Loads what every step reads. Resolves to nothing if there is nothing left to set up. */
export async function loadSetup(isOwner: boolean) {
  const [progress, organization, configuration, widgetTheme] = await Promise.all([
    ensureOnboardingProgress(),
    organizationQuery.ensure(),
    ensureOnboardingConfiguration(),
    ensureWidgetTheme(),
    productSourceQuery.ensure(),
  ]);
  const storage = createSetupStorage(organization.organization_id);
  if (isSetupDone(progress, isOwner) || storage.getFailedCompletion()) return undefined;
  // Answers that the service refused before a reload still decide which steps follow.
  setOnboardingConfigurationData({ ...configuration, ...storage.getUnsentAnswers() });
  return { widgetTheme };
}
