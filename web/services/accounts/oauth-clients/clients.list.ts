/*
 * Caches OAuth clients in two queries: the whole list, and single records by id. The list is
 * loaded in one request, but only a single record carries scopes, so code that needs them has to
 * ask for the record.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { oauthClientsClient } from "./clients.instance";
import { oauthClientsKeys } from "./clients.keys";
import type { OAuthClient } from "./clients.types";

/**
 * There is one list and thus no id: callers pass undefined where other queries expect one.
 */
export const oauthClientsQuery = createEntityQuery<OAuthClient[], void>({
  getKey: () => oauthClientsKeys.list,
  fetch: () => unwrap(oauthClientsClient().list()),
  freshness: "minute",
});

/** One client, with its scopes. */
export const oauthClientQuery = createEntityQuery<OAuthClient>({
  getKey: oauthClientsKeys.get,
  fetch: (id) => unwrap(oauthClientsClient().get(id)),
  freshness: "minute",
});
