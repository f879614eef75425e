import { useOrganizationSettingValue } from "../user-configuration/organization-settings.get";
import { OrganizationSettingKey } from "../user-configuration/organization-settings.instance";
import { usePermissionResolver } from "./use-permission";

/** Administrators may always ban; members may unless the organization forbids it, which is unknown at first. */
export function useCanBanCustomers(): boolean {
  const { resolver } = usePermissionResolver();
  const { isSuccess, data } = useOrganizationSettingValue(OrganizationSettingKey.BAN_CUSTOMERS_BY_MEMBERS_FORBIDDEN);
  return resolver("PerformBanCustomer") || (resolver("MessagingModuleAccess") && isSuccess && data !== true);
}
