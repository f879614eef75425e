/*
 * Builds the cache keys for settings, from the general part to the specific, so that a shorter key
 * matches all entries below it. Single teams and lists of teams have separate branches, so a
 * team's change has to reach both.
 */
import { CONFIGURATION_API } from "../configuration-api.constants";
import type { GroupPropertiesRequest, GroupsPropertiesRequest, LicensePropertiesRequest } from "./properties.types";

/** Placeholder for a missing name prefix. */
export const ALL_NAMES = "all";

const ROOT = [CONFIGURATION_API, "properties"];

export const propertiesKeys = {
  /** Queries without a namespace use null in its place. */
  licensePrefix: (namespace: string | null) => [...ROOT, "license", namespace],
  listLicense: ({ namespace, name_prefix = ALL_NAMES }: LicensePropertiesRequest) => [
    ...propertiesKeys.licensePrefix(namespace ?? null),
    name_prefix,
  ],
  groupPrefix: (groupId: number, namespace: string) => [...ROOT, "group", groupId, namespace],
  listGroup: ({ group_id, namespace, name_prefix = ALL_NAMES }: GroupPropertiesRequest) => [
    ...propertiesKeys.groupPrefix(group_id, namespace),
    name_prefix,
  ],
  groupsPrefix: (namespace: string) => [...ROOT, "groups", namespace],
  // patchGroupProperties finds the name prefix by position, second to last here and last in
  // listGroup, so the order must stay.
  listGroups: ({ group_ids, namespace, name_prefix = ALL_NAMES }: GroupsPropertiesRequest) => [
    ...propertiesKeys.groupsPrefix(namespace),
    name_prefix,
    group_ids,
  ],
};
