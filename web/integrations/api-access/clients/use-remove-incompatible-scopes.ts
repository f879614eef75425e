/*
 * Removes from OAuth clients the scopes that no role grants, then reports the result by analytics
 * event, toast and return value. The granted scopes are fetched once, and after that each client
 * is read, filtered and updated in turn. Failures are logged and collected as client ids instead
 * of being thrown, so callers look at isDone.
 */
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { oauthClientQuery } from "@/services/accounts/oauth-clients/clients.list";
import { useSetClientScopes } from "@/services/accounts/oauth-clients/clients.update";
import { rolesQuery } from "@/services/accounts/products/roles.list";
import { getGrantedScopes } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import { track } from "@/services/analytics/analytics.instance";

/** Where a removal was started, for analytics. */
export type RemovalPlacement = "alert" | "row_tag" | "update_required";

async function fetchGrantedScopes(): Promise<Set<string>> {
  const granted = getGrantedScopes(await rolesQuery.ensure());
  // With an empty set every scope would look unsupported and the clients would lose all of them,
  // so the removal stops here.
  if (granted.size === 0) throw new Error("The roles grant no Ruxo scopes");
  return granted;
}

/** Returns a function that takes the scopes that no role grants from the clients, one after another. */
export function useRemoveIncompatibleScopes() {
  const { mutateAsync: setScopes } = useSetClientScopes();

  /** Resolves to the ids of the clients that failed. */
  async function removeIncompatibleScopes(clientIds: readonly string[]): Promise<string[]> {
    const failed: string[] = [];
    try {
      const granted = await fetchGrantedScopes();
      for (const clientId of clientIds) {
        // Caught per client, so that one failure doesn't keep the remaining clients from being
        // updated.
        try {
          const { scopes = [] } = await oauthClientQuery.fetch(clientId);
          const opened = scopes.map(({ scope }) => scope);
          const kept = opened.filter((scope) => granted.has(scope));
          // A client is written to only if something goes: with five scopes opened and three kept
          // it is updated, with five kept no request is sent.
          if (kept.length < opened.length) await setScopes({ clientId, scopes: kept, opened });
        } catch (error) {
          logError("Failed to remove scopes from an OAuth client:", error);
          failed.push(clientId);
        }
      }
    } catch (error) {
      logError("Failed to find out which scopes are supported:", error);
      // Without the granted scopes no client was touched, so all of them count as failed.
      return [...clientIds];
    }
    return failed;
  }

  return async (clientIds: readonly string[], placement: RemovalPlacement): Promise<{ isDone: boolean }> => {
    const failed = await removeIncompatibleScopes(clientIds);
    // Of three clients with one failure, two are reported as updated; that includes clients that
    // had nothing to remove.
    track().apiAccessScopesRemoved({
      placement,
      clients_updated: clientIds.length - failed.length,
      clients_failed: failed.length,
    });
    if (failed.length === 0) showToast({ kind: "success", content: "Scopes updated" });
    else showToast({ kind: "error", content: "Some scopes couldn't be removed. Try again." });
    return { isDone: failed.length === 0 };
  };
}
