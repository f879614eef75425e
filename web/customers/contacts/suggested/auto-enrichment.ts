/*
 * Reads and changes the license property that decides whether found details are saved without
 * review. The property is kept under the application's client id, so reading and saving must use
 * the same id and name. Without an id, reading reports the setting as off, while saving throws.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { track } from "@/services/analytics/analytics.instance";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { updateLicenseProperties } from "@/services/configuration/properties/properties.update-license";
import { IS_AUTO_ENRICHMENT_ENABLED } from "@/services/configuration/properties/property-names";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Whether details that are found in conversations are saved without an agent's review. */
export function useAutoEnrichmentSetting() {
  const namespace = getClientId(ClientType.RUXO_APP) ?? "";
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const { data, isLoading, isError } = licensePropertiesQuery.useQuery(
    { namespace, name_prefix: IS_AUTO_ENRICHMENT_ENABLED },
    // No push reports a teammate's change.
    { enabled: hasChats && Boolean(namespace), staleTime: 0 },
  );
  // Only the boolean `true` counts as on; a property that was never set, a missing namespace and
  // the text "true" all read as off.
  return { isEnabled: data?.[namespace]?.[IS_AUTO_ENRICHMENT_ENABLED] === true, isLoading, isError };
}

async function saveAutoEnrichment(isOn: boolean): Promise<void> {
  const clientId = getClientId(ClientType.RUXO_APP);
  if (!clientId) throw new Error("The application has no client id");
  await updateLicenseProperties({ update: { properties: { [clientId]: { [IS_AUTO_ENRICHMENT_ENABLED]: isOn } } } });
  // Runs after the update has succeeded, so a failed save isn't reported as a toggle.
  track().suggestedDetailsAutoSaveToggled({ toggle: isOn ? "on" : "off" });
}

export function useToggleAutoEnrichment() {
  const { run, isPending } = useAsyncAction();
  // `void` discards the promise, so callers can't await the save and follow it through `isPending`
  // instead.
  const toggleAutoEnrichment = (isOn: boolean) =>
    void run(() => saveAutoEnrichment(isOn), { errorMessage: "Couldn't change how new details are saved. Try again." });
  return { toggleAutoEnrichment, isPending };
}
