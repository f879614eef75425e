import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { ensureWidgetTheme } from "@/services/configuration/properties/widget-theme";
import { ensureOnboardingConfiguration, setOnboardingConfigurationData } from "@/services/onboarding/configuration.get";
import { ensureOnboardingProgress } from "@/services/onboarding/progress.get";
import { isSetupDone } from "@/services/onboarding/setup-due";
import { createSetupStorage } from "./setup-storage";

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
