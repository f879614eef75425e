/*
 * Loads and caches the workspace's settings, by namespace and name prefix, and marks them as stale
 * after a save.
 */
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createEntityQuery } from "@/foundation/query/resource";
import { propertiesClient } from "./properties.instance";
import { propertiesKeys } from "./properties.keys";
import type { LicensePropertiesRequest, Properties, PropertyNamespace } from "./properties.types";

/** Settings of the whole workspace. */
export const licensePropertiesQuery = createEntityQuery<Properties, LicensePropertiesRequest>({
  getKey: propertiesKeys.listLicense,
  fetch: (request) => unwrap(propertiesClient().listLicense(request)),
  freshness: "minute",
});

/** Fetches the settings on a best-effort basis: tries twice and never rejects. */
export async function fetchLicensePropertiesIfPossible(
  request: LicensePropertiesRequest = {},
): Promise<Properties | undefined> {
  try {
    return await licensePropertiesQuery.ensure(request);
  } catch {
    // The second try. Unlike ensure, prefetch doesn't throw on failure, so read decides the
    // result: the settings, or undefined if none were loaded.
    await licensePropertiesQuery.prefetch(request);
    return licensePropertiesQuery.read(request);
  }
}

export async function invalidateLicenseProperties(namespaces: PropertyNamespace[]): Promise<void> {
  // The added null reaches the entries read without a namespace, which can hold settings of any.
  // For ["core"], the entries under "core" and null go stale, while those under "chats" stay as
  // they are.
  await Promise.all(
    [...namespaces, null].map((namespace) =>
      queryClient().invalidateQueries({ queryKey: propertiesKeys.licensePrefix(namespace) }),
    ),
  );
}
