/*
 * Reads, writes and deletes the settings of a whole organization over HTTP. Reading fetches the
 * full list from the store's root, while an update or deletion addresses one entry by putting its
 * id in the path. Values are typed `unknown`, so whoever reads one has to check its shape before
 * relying on it.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import { UserAppConfigurationApiError } from "./user-app-configuration-api.error";

/** Ids of the settings that hold for the whole organization. */
export const OrganizationSettingKey = {
  BAN_CUSTOMERS_BY_MEMBERS_FORBIDDEN: "ban-customers-by-members-forbidden",
  SUMMARY_LANGUAGE: "summary-language",
} as const;
export type OrganizationSettingKey = (typeof OrganizationSettingKey)[keyof typeof OrganizationSettingKey];

export interface OrganizationSettings {
  data: { key_id: string; value: unknown }[];
}

export const organizationSettingsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "organization-configuration/v1/store",
    ErrorClass: UserAppConfigurationApiError,
  });
  return {
    get: () => client.get<OrganizationSettings>(""),
    // The value travels inside an object, so `false` is sent as `{"value":false}`. The answer is
    // requested as text and isn't parsed as JSON.
    update: ({ keyId, value }: { keyId: OrganizationSettingKey; value: unknown }) =>
      client.put<string>(pathSegment(keyId), { json: { value }, responseType: "text" }),
    delete: ({ keyId }: { keyId: OrganizationSettingKey }) =>
      client.delete<string>(pathSegment(keyId), { responseType: "text" }),
  };
});
