/*
 * Fetches the access scopes with a GET on the root of the "scopes" resource of the accounts
 * service.
 */
import { singleton } from "@/foundation/config/singleton";
import { createSsoApiClient } from "../create-sso-api-client";

export interface AccessScope {
  scope: string;
}

export const scopesClient = singleton(() => {
  const client = createSsoApiClient("scopes");
  return { list: () => client.get<AccessScope[]>("") };
});
