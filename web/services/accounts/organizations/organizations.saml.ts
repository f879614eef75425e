/*
 * Loads, saves and deletes the organization's SAML set-up, with null standing for none. Saving
 * first asks the service what is stored, which decides between creating and updating and gives the
 * edits something to be merged with. Both mutations write their outcome straight into the query's
 * cache.
 */
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { SsoApiError, SsoApiErrorType } from "../sso-api.error";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";
import type { SamlConfiguration } from "./organizations.types";

async function fetchConfiguration(): Promise<SamlConfiguration | null> {
  try {
    // The `await` matters: without it, a rejection would bypass the catch below.
    return await unwrap(organizationsClient().getSamlConfiguration());
  } catch (error) {
    // Only a missing set-up becomes null. Other failures are thrown on, or an outage would look
    // like an organization without SAML.
    if (error instanceof SsoApiError && error.errorType === SsoApiErrorType.ResourceNotFound) return null;
    throw error;
  }
}

/** Null while the organization has no SAML set-up. */
export const samlConfigurationQuery = createEntityQuery<SamlConfiguration | null, void>({
  getKey: () => organizationsKeys.getSamlConfiguration(MY),
  fetch: fetchConfiguration,
  freshness: { staleTime: 30_000 },
});

interface SamlUpdate {
  configuration: SamlConfiguration;
  /** Absent for a new set-up. */
  opened?: SamlConfiguration;
}

/** The service replaces the whole set-up. One that a colleague has deleted meanwhile is created again. */
export const useSaveSamlConfiguration = createMutationHook({
  async mutationFn({ configuration, opened }: SamlUpdate) {
    // Past the cache: without a stored set-up, its form would close.
    const stored = await fetchConfiguration();
    if (!stored) return unwrap(organizationsClient().createSamlConfiguration(configuration));
    // The user filled in a new set-up without knowing of the stored one, so the guard compares
    // with null as the starting point before anything is overwritten.
    if (!opened) guardText(null, configuration, stored);
    const changes = opened ? rebaseFields(opened, configuration, stored, "SAML") : configuration;
    // The order of the spreads matters: changes win, and stored fields that they don't mention are
    // sent along. A form without `sp_entity_id` thus keeps the stored one.
    return unwrap(organizationsClient().updateSamlConfiguration({ ...stored, ...changes }));
  },
  onSuccess: (saved) => samlConfigurationQuery.set(undefined, saved),
});

export const useDeleteSamlConfiguration = createMutationHook({
  mutationFn: () => unwrapDeletion(organizationsClient().deleteSamlConfiguration()),
  // The same value that a fetch gives for a missing set-up, so readers needn't tell the two apart.
  onSuccess: () => samlConfigurationQuery.set(undefined, null),
});
