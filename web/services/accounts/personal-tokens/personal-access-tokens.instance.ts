/*
 * Builds the two clients behind personal tokens. One lists, creates and deletes the tokens through
 * the accounts service's usual client, while the other asks the service about a token that the
 * caller supplies.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createSsoApiClient } from "../create-sso-api-client";
import { SsoApiError } from "../sso-api.error";
import type {
  CheckedToken,
  CreatedPersonalAccessToken,
  NewPersonalAccessToken,
  PersonalAccessToken,
} from "./personal-access-tokens.types";

export const personalTokensClient = singleton(() => {
  const client = createSsoApiClient("personal_token");
  return {
    list: () => client.get<PersonalAccessToken[]>(""),
    create: (json: NewPersonalAccessToken) => client.post<CreatedPersonalAccessToken>("", { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
  };
});

/** Sends other credentials than the agent's own. A refused one is a result, not the end of the session. */
export const tokenCheckClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.accounts,
    ErrorClass: SsoApiError,
    suppressAuthEvents: true,
  });
  // The header is set per request rather than on the client, so one client serves both schemes and
  // keeps no credentials between checks.
  const check = (path: string, Authorization: string) => client.get<CheckedToken>(path, { headers: { Authorization } });
  return {
    // Expects a value that is already encoded, as toBasicAuthValue returns it: user name "a" with
    // token "b" goes out as "Basic YTpi".
    checkPersonalToken: (basicValue: string) => check("personal_token/info", `Basic ${basicValue}`),
    checkAccessToken: (token: string) => check("info", `Bearer ${token}`),
  };
});
