import { getConfig } from "@/foundation/config/config.instance";
import { organizationQuery } from "../accounts/organizations/organizations.get";

/** Also true until the organization has loaded, so that nothing flashes up before the check. */
function useIsHidden(organizationIds: readonly string[]): boolean {
  const { data } = organizationQuery.useQuery();
  return !data || organizationIds.includes(data.organization_id);
}

export const useCustomerEmailHidden = () => useIsHidden(getConfig().hiddenContactData.emailOrganizationIds);

export const useCustomerPhoneHidden = () => useIsHidden(getConfig().hiddenContactData.phoneOrganizationIds);
