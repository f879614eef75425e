import { parseProductSource } from "@/services/configuration/product-source";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";

/** Whether the workspace of a connected website or store has been set up, or moved here, in this session. */
export function useIntegrationWelcomeCondition(): boolean | undefined {
  const isFirstSession = useOnboardingModalsStore(
    ({ isSetupSession, wasMigratedFromQTRO }) => isSetupSession || wasMigratedFromQTRO,
  );
  const isDue = usePermission(Permission.MessagingModuleAccess) && isFirstSession;
  const { data, isLoading } = productSourceQuery.useQuery(undefined, { enabled: isDue });
  if (isLoading) return undefined;
  return isDue && parseProductSource(data?.source_id) !== null;
}
