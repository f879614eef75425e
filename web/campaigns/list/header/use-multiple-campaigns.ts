/*
 * Presents a numeric license property as an on/off setting. Reading turns the number into a
 * boolean, and toggling writes one of two numbers back.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useUpdateLicenseProperties } from "@/services/configuration/properties/properties.update-license";
import { SmartActionsPropertyName } from "@/services/configuration/properties/property-names";

/**
 * Written when the setting is turned on, and quoted in the popover's text.
 */
export const MAX_CAMPAIGNS_PER_VISIT = 5;

const namespace = PropertyNamespace.SmartActions;
const name = SmartActionsPropertyName.GREETING_MAX_INVITES;

export function useMultipleCampaignsSetting() {
  const { data, isLoading } = licensePropertiesQuery.useQuery({ namespace, name_prefix: name });
  // A property that is unset or still loading gives NaN, and NaN > 1 is false, so it reads as off.
  return { areMultipleCampaignsEnabled: Number(data?.[namespace]?.[name]) > 1, isLoading };
}

export function useToggleMultipleCampaigns() {
  const { mutateAsync } = useUpdateLicenseProperties();
  const { run, isPending } = useAsyncAction();
  // Off is stored as 1, which fails the `> 1` test above, and on as 5, which passes it. The
  // outcome is announced by the messages handed to `run`.
  const toggleMultipleCampaigns = (isOn: boolean) =>
    run(
      () => mutateAsync({ update: { properties: { [namespace]: { [name]: isOn ? MAX_CAMPAIGNS_PER_VISIT : 1 } } } }),
      {
        successMessage: `Multiple campaigns ${isOn ? "enabled" : "disabled"}`,
        errorMessage: "Failed to update campaign settings. Please try again.",
      },
    );
  return { toggleMultipleCampaigns, isPending };
}
