/*
 * Caches the single license record and lets callers change the cached copy.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { type LicenseInfo, licenseInfoClient } from "./license-info.instance";
import { licenseInfoKeys } from "./license-info.keys";

const query = createEntityQuery<LicenseInfo, void>({
  getKey: () => licenseInfoKeys.get,
  fetch: () => unwrap(licenseInfoClient().getLicenseInfo()),
  freshness: "fixed",
});

export const licenseInfoQuery = {
  ...query,
  /** Updates the record, fetching it first if it isn't cached. */
  async update(updater: (info: LicenseInfo) => LicenseInfo): Promise<void> {
    try {
      // The updater works on the existing record, so that has to be loaded first.
      await query.ensure();
      query.update(undefined, updater);
    } catch {
      // A failed load or updater doesn't reject; the record is marked stale instead.
      await query.invalidate();
    }
  },
};
