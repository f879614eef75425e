/*
 * Mutation hooks that change or delete one organization setting. Each sends its request through
 * the shared client and, on success, marks the cached settings as stale, so new values reach the
 * screen by a second read and not by a local write.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { organizationSettingsKey } from "./organization-settings.get";
import { type OrganizationSettingKey, organizationSettingsClient } from "./organization-settings.instance";

/**
 * The promise is returned so that TanStack Query, which awaits `onSuccess`, can keep the mutation
 * pending until active queries have been read again.
 */
const readAgain = () => queryClient().invalidateQueries({ queryKey: organizationSettingsKey });

export const useUpdateOrganizationSetting = createMutationHook({
  mutationFn: (update: { keyId: OrganizationSettingKey; value: unknown }) =>
    unwrap(organizationSettingsClient().update(update)),
  onSuccess: readAgain,
});

export const useDeleteOrganizationSetting = createMutationHook({
  mutationFn: (setting: { keyId: OrganizationSettingKey }) =>
    unwrapDeletion(organizationSettingsClient().delete(setting)),
  onSuccess: readAgain,
});
