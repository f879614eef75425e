import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { CONFIGURATION_PREFIX } from "./configuration-api.constants";
import { ConfigurationApiError } from "./configuration-api.error";
import type {
  GroupProperties,
  GroupPropertiesUpdate,
  GroupsPropertiesRequest,
  LicensePropertiesRequest,
  LicensePropertiesUpdate,
  Properties,
} from "./properties.types";

export const propertiesClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix: CONFIGURATION_PREFIX,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: ConfigurationApiError,
  });
  return {
    listLicense: (json: LicensePropertiesRequest) => client.post<Properties>("list_license_properties", { json }),
    updateLicense: (json: LicensePropertiesUpdate) =>
      client.post<Record<string, never>>("update_license_properties", { json }),
    listGroups: (json: GroupsPropertiesRequest) => client.post<GroupProperties[]>("list_groups_properties", { json }),
    updateGroup: (json: GroupPropertiesUpdate) =>
      client.post<Record<string, never>>("update_group_properties", { json }),
  };
});
