/*
 * Uninstalls an application and, once the service has agreed, takes it out of the cached list and
 * records.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { createMutationHook } from "@/foundation/query/resource";
import { applicationsApi } from "./applications.instance";
import { applicationsKeys } from "./applications.keys";
import { applicationQuery } from "./applications.list-installed";

export const useUninstallApplication = createMutationHook({
  mutationFn: ({ id, reason }: { id: string; reason: string }) =>
    unwrapDeletion(applicationsApi().uninstall(id, reason)),
  onSuccess(_, { id }) {
    // The id leaves the list before the record goes, so the list doesn't name an application
    // without a record.
    patchQuery<string[]>(applicationsKeys.listInstalled, (ids) => ids.filter((other) => other !== id));
    applicationQuery.remove(id);
  },
});
