/*
 * Provides one shared client for the settings endpoints, with two methods that read and two that
 * write. All send their request as a JSON body by POST, and callers pass the answers to unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import { createConfigurationClient } from "../create-configuration-client";
import type {
  GroupProperties,
  GroupPropertiesUpdate,
  GroupsPropertiesRequest,
  LicensePropertiesRequest,
  LicensePropertiesUpdate,
  Properties,
} from "./properties.types";

export const propertiesClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    listLicense: (json: LicensePropertiesRequest) => client.post<Properties>("list_license_properties", { json }),
    updateLicense: (json: LicensePropertiesUpdate) =>
      client.post<Record<string, never>>("update_license_properties", { json }),
    // Answers with a list even for one team, so groupPropertiesQuery has to pick its team out.
    listGroups: (json: GroupsPropertiesRequest) => client.post<GroupProperties[]>("list_groups_properties", { json }),
    updateGroup: (json: GroupPropertiesUpdate) =>
      client.post<Record<string, never>>("update_group_properties", { json }),
  };
});
