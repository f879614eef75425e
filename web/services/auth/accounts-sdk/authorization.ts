/**
 * Turns the raw answers of the accounts service into typed results. A success becomes a token or a
 * code authorization, told apart by `type`; a refusal becomes an error that gains a readable
 * description when its code is known. Both functions leave their argument unchanged and keep no
 * state, so the flows that receive answers by message or by URL can share them.
 */
interface AuthorizationContext {
  state?: string;
  scope?: string;
  organization_id?: string;
  account_id?: string;
  client_id?: string;
}

export interface TokenAuthorization extends AuthorizationContext {
  type: "token";
  access_token: string;
  token_type: string;
  /** In seconds; 0 when the service gave no number. */
  expires_in: number;
}

export interface CodeAuthorization extends AuthorizationContext {
  type: "code";
  code: string;
}

export type Authorization = TokenAuthorization | CodeAuthorization;

/** What a refused authorization is rejected with. */
export interface AuthorizationError {
  oauth_exception?: string;
  identity_exception?: string;
  description?: string;
}

const DESCRIPTIONS: Record<string, string> = {
  invalid_request: "You may be loading accounts-sdk on a domain that is not whitelisted.",
  unauthorized_client: "Client not found, not provided or incorectly configured.",
  access_denied: "Probably this application is installed on a different account and you do not have access to it.",
  unsupported_response_type: "Provided response type is incorrect or unavailable for a given client.",
};
const IDENTITY_DESCRIPTIONS: Record<string, string> = {
  unauthorized: "Resource owner identity is not known or consent is missing.",
};

export function describeError(error: AuthorizationError): AuthorizationError {
  // The OAuth code is looked up first and the identity code only if that finds nothing. A match
  // replaces any description the service sent; an unknown code leaves the error as it came.
  const description =
    DESCRIPTIONS[error.oauth_exception ?? ""] ?? IDENTITY_DESCRIPTIONS[error.identity_exception ?? ""];
  return description ? { ...error, description } : error;
}

/** Normalizes the service's response, whose field names differ between flows. */
export function readAuthorization(response: Record<string, unknown>): Authorization {
  // `scopes` is split off so that the result carries the value under `scope` alone. If both names
  // arrive, `scopes` wins.
  const { scopes, ...data } = response;
  const scope = scopes ?? data.scope;
  const fields = scope === undefined ? data : { ...data, scope };
  if (!data.access_token) return { ...fields, type: "code" } as CodeAuthorization;
  // Going through a string accepts both 3600 and "3600". A missing value becomes "undefined",
  // which parses to NaN and ends up as 0.
  const expiresIn = Number.parseInt(String(data.expires_in), 10);
  return { ...fields, type: "token", expires_in: Number.isNaN(expiresIn) ? 0 : expiresIn } as TokenAuthorization;
}
