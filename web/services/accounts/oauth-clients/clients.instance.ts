/*
 * Wraps the `clients` resource of the accounts service in typed calls that share one API client.
 * Ids pass through `pathSegment` before they enter a path. The calls hand back the raw result,
 * which callers have to unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createSsoApiClient } from "../create-sso-api-client";
import type { ClientScope, NewOAuthClient, OAuthClient } from "./clients.types";

export const oauthClientsClient = singleton(() => {
  const client = createSsoApiClient("clients");
  return {
    list: () => client.get<OAuthClient[]>(""),
    get: (id: string) => client.get<OAuthClient>(pathSegment(id)),
    create: (json: NewOAuthClient) => client.post<OAuthClient>("", { json }),
    // A partial body, so fields may be left out. Scopes aren't among them and go through
    // `setScopes`.
    update: (id: string, json: Partial<NewOAuthClient>) => client.patch<OAuthClient>(pathSegment(id), { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
    /** Replaces the client's scopes. */
    setScopes: (id: string, json: ClientScope[]) => client.put(`${pathSegment(id)}/scopes`, { json }),
  };
});
