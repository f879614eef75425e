/*
 * Describes and sends the requests by which the sign-in code obtains, checks and ends sessions.
 * One API client, created on first use, serves them all. Calls about the session take the stored
 * token as credentials, while `info` and `getAccount` send the token they are given.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { SsoApiError } from "../accounts/sso-api.error";
import { tokenStorage } from "./token-storage.instance";

export interface CodeExchangeRequest {
  grant_type: "authorization_code";
  client_id: string;
  redirect_uri: string;
  code: string;
  code_verifier: string;
}

/**
 * Goes to the same endpoint as the code exchange; `grant_type` tells the two apart.
 */
export interface RefreshTokenExchangeRequest {
  grant_type: "refresh_token";
  client_id: string;
  refresh_token: string;
}

export interface TokenExchangeResponse {
  access_token: string;
  refresh_token: string;
  /** In seconds. */
  expires_in: number;
}

/**
 * Has no refresh token, so a session that is started from it lasts only as long as its access
 * token.
 */
export interface TokenInfo {
  access_token: string;
  expires_in: number;
  /** Names of scopes, separated by commas. */
  scope?: string;
}

export interface AccountSession {
  session_id: string;
  current: boolean;
}

/**
 * Token and session calls of the accounts service. A rejected exchange or session call doesn't mean that the current
 * session has ended, so only `info` emits session-expired events.
 */
export const ssoClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.accounts,
    // A function, not a value, because the stored token changes with each refresh and sign-in.
    getCredentials: () => tokenStorage().getTokens()?.access ?? null,
    ErrorClass: SsoApiError,
  });
  const quiet = { suppressAuthEvents: true };
  // For questions about one particular token, which needn't be stored yet: an impersonation token
  // is checked before it is saved.
  const asBearer = (token: string) => ({ headers: { Authorization: `Bearer ${token}` } });
  return {
    codeExchange: (json: CodeExchangeRequest) => client.post<TokenExchangeResponse>("token", { json, ...quiet }),
    refreshTokenExchange: (json: RefreshTokenExchangeRequest) =>
      client.post<TokenExchangeResponse>("token", { json, ...quiet }),
    info: ({ access_token }: { access_token: string }) => client.get<TokenInfo>("info", asBearer(access_token)),
    /** Whose token it is. */
    getAccount: ({ access_token }: { access_token: string }) =>
      client.get<{ account_id: string }>("accounts/me", { ...asBearer(access_token), ...quiet }),
    listSessions: () => client.get<AccountSession[]>("sessions", quiet),
    deleteSession: ({ session_id }: Pick<AccountSession, "session_id">) =>
      client.delete(`sessions/${pathSegment(session_id)}`, quiet),
    deleteAllSessions: () => client.delete("sessions", quiet),
  };
});

/**
 * Derived from the client itself, so a call that is added or changed above changes the type that
 * the auth modes and the fake in the tests have to meet.
 */
export type SsoClient = ReturnType<typeof ssoClient>;
