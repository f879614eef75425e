import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { SsoApiError, SsoApiErrorType } from "../sso-api.error";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";
import type { SamlConfiguration } from "./organizations.types";

/** Null while the organization has no SAML set-up. */
export const samlConfigurationQuery = createEntityQuery<SamlConfiguration | null, void>({
  getKey: () => organizationsKeys.getSamlConfiguration(MY),
  async fetch() {
    try {
      return await unwrap(organizationsClient().getSamlConfiguration());
    } catch (error) {
      if (error instanceof SsoApiError && error.errorType === SsoApiErrorType.ResourceNotFound) return null;
      throw error;
    }
  },
  freshness: { staleTime: 30_000 },
});

export const useSaveSamlConfiguration = createMutationHook({
  mutationFn: ({ configuration, isNew }: { configuration: SamlConfiguration; isNew: boolean }) =>
    unwrap(organizationsClient()[isNew ? "createSamlConfiguration" : "updateSamlConfiguration"](configuration)),
  onSuccess: (saved) => samlConfigurationQuery.set(undefined, saved),
});

export const useDeleteSamlConfiguration = createMutationHook({
  mutationFn: () => unwrapDeletion(organizationsClient().deleteSamlConfiguration()),
  onSuccess: () => samlConfigurationQuery.set(undefined, null),
});
