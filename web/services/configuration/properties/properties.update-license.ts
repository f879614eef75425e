/*
 * Saves workspace settings, from a component through the hook or from elsewhere through
 * updateLicenseProperties. Both run the same mutation: getChanges settles what to send, the client
 * sends it, and the submitted namespaces are then invalidated.
 */
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { invalidateLicenseProperties, licensePropertiesQuery } from "./properties.list-license";
import type { LicensePropertiesUpdate, Properties } from "./properties.types";

interface Variables {
  update: LicensePropertiesUpdate;
  opened?: Properties;
}

async function getChanges({ update: { properties }, opened }: Variables): Promise<Properties> {
  // Without `opened`, everything is written as given. Once it is there, a namespace missing from
  // it counts as having started empty, whereas a team's update writes such a namespace as it is.
  if (!opened) return properties;
  const changes = Object.entries(properties).map(async ([namespace, edited]) => {
    const fetchStored = async () => (await licensePropertiesQuery.fetch({ namespace }))[namespace] ?? {};
    return [namespace, await rebaseUpdate(opened[namespace] ?? {}, edited, fetchStored)];
  });
  return Object.fromEntries(await Promise.all(changes));
}

/**
 * Kept as a plain object because the hook and updateLicenseProperties both need it.
 */
const mutation = {
  mutationFn: async (variables: Variables) =>
    unwrap(propertiesClient().updateLicense({ properties: await getChanges(variables) })),
  onSuccess: (_: unknown, { update }: Variables) => invalidateLicenseProperties(Object.keys(update.properties)),
};

export const useUpdateLicenseProperties = createMutationHook(mutation);

/** Updates workspace settings from outside a component. */
export const updateLicenseProperties = (variables: Variables) =>
  queryClient().getMutationCache().build(queryClient(), mutation).execute(variables);
