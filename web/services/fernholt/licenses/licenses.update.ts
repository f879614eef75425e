/*
 * Saves changes to a license and requests forwarding instructions by e-mail. Settings that come
 * with the values seen when editing began are first rebased on the stored ones, so that another
 * person's change made meanwhile isn't overwritten blindly. The license in the response then
 * replaces the cached one.
 */
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { licenseQuery } from "./licenses.get";
import { type LicenseChanges, licensesClient } from "./licenses.instance";

interface LicenseUpdate {
  licenseID: number;
  update: LicenseChanges;
  opened?: Pick<LicenseChanges, "settings">;
}

export const useUpdateLicense = createMutationHook({
  async mutationFn({ licenseID, update, opened }: LicenseUpdate) {
    const id = String(licenseID);
    // Rebasing needs both the settings as opened and the settings as changed. If either is
    // missing, the update goes out as it is.
    if (!opened?.settings || !update.settings) return unwrap(licensesClient().update(id, update));
    const { settings: stored } = await licenseQuery.fetch(id);
    const settings = rebaseFields(opened.settings, update.settings, stored, id);
    // `settings` must come after the spread, or the unrebased ones would win. A `defaultTeamID` in
    // the same update passes through unchanged.
    return unwrap(licensesClient().update(id, { ...update, settings }));
  },
  onSuccess: (license, { licenseID }) => licenseQuery.set(String(licenseID), license),
});

export const useSendForwardingInstructions = createMutationHook({
  mutationFn: ({ licenseID, request }: { licenseID: number; request: { email: string } }) =>
    unwrap(licensesClient().sendForwardingInstructions(String(licenseID), request)),
});
