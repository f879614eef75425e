/*
 * Fetches the organization's settings as one cached response, from which single values are looked
 * up by key.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import {
  type OrganizationSettingKey,
  type OrganizationSettings,
  organizationSettingsClient,
} from "./organization-settings.instance";

export const organizationSettingsKey = ["organization-configuration", "store"];

/** Teammates can change these settings and no push reports it, so they go stale after a minute. */
const options = queryOptions({
  queryKey: organizationSettingsKey,
  queryFn: () => unwrap(organizationSettingsClient().get()),
  staleTime: 60_000,
});

/**
 * Gives undefined both when the settings haven't loaded and when the key isn't among them.
 */
function findOrganizationSetting(settings: OrganizationSettings | undefined, keyId: string): unknown {
  return settings?.data.find(({ key_id }) => key_id === keyId)?.value;
}

/**
 * An unset key becomes null, so undefined `data` is left to mean not loaded. `overrides` come
 * after the defaults and win.
 */
export const useOrganizationSettingValue = (keyId: OrganizationSettingKey, overrides?: { staleTime: number }) =>
  useQuery({ ...options, ...overrides, select: (settings) => findOrganizationSetting(settings, keyId) ?? null });
