/*
 * Pairs the scopes fetched from the service with the mapping from the code, so that readers get
 * both as one record.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { SSO } from "../accounts.keys";
import type { ScopeMapping } from "./access-scopes.types";
import { SCOPE_MAPPING } from "./scope-mapping";
import { type AccessScope, scopesClient } from "./scopes.instance";

/** The scopes that exist, with their arrangement. */
export const scopesQuery = createEntityQuery<{ scopes: AccessScope[]; mapping: ScopeMapping }, void>({
  // The query takes no argument, so its readers share one cache entry.
  getKey: () => [SSO, "scopes"],
  fetch: async () => ({ scopes: await unwrap(scopesClient().list()), mapping: SCOPE_MAPPING }),
  freshness: "fixed",
});
