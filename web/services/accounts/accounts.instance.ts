/*
 * Gathers the requests to the accounts service in one client, shared through `singleton`. The
 * methods only put together a path, a body and a response type; unwrapping the response and
 * updating the cache is left to the callers. Paths are relative to "accounts": `../` reaches its
 * siblings, and `me/` concerns the signed-in account.
 */
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import type {
  Account,
  AccountInvitation,
  AccountResponse,
  ExternalIdentity,
  MfaStatus,
  RoleAssignment,
  TotpToken,
  WelcomeEmail,
} from "./accounts.types";
import { createSsoApiClient } from "./create-sso-api-client";
import type { Product } from "./products/products";

export type AccountChanges = Partial<Omit<Account, "account_id">>;

/** The signed-in account. */
export const ME = "me";

export const accountsClient = singleton(() => {
  const client = createSsoApiClient("accounts");
  return {
    list: () => client.get<AccountResponse[]>(""),
    // `pathSegment` escapes the id, so that one with slashes stays a single segment: "../x"
    // becomes "..%2Fx" and can't reach another endpoint.
    get: (id: string = ME) => client.get<AccountResponse>(pathSegment(id)),
    getCountry: () => client.get<{ country?: string }>("../country"),
    getExternalIdentities: (id: string = ME) =>
      client.get<ExternalIdentity[]>(`${pathSegment(id)}/external_identities`),
    create: (json: AccountInvitation) => client.post<AccountResponse>("", { json }),
    invite: (json: AccountInvitation) => client.post<AccountResponse>("../accounts:invite", { json }),
    update: (id: string, json: AccountChanges) => client.patch<AccountResponse>(pathSegment(id), { json }),
    /** Products that aren't named keep their role. */
    setRoles: (id: string, json: { roles: RoleAssignment[] }) =>
      client.put<AccountResponse>(`${pathSegment(id)}/roles`, { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
    // Shares its method and path with `delete`. Only the body, with its mode and product, tells
    // the two requests apart.
    removeAccess: (id: string, json: { mode: "product"; product: Product }) => client.delete(pathSegment(id), { json }),
    transferOwnership: (json: { account_id: string }) => client.post("me/transfer_ownership", { json }),
    requestAccess: (json: { product: Product }) => client.post("me/send_request_for_invitation", { json }),
    getMfa: () => client.get<MfaStatus>("me/mfa"),
    generateTotpToken: () => client.post<TotpToken>("me/mfa/token", { json: {} }),
    // Not retried, because an attempt whose response was lost may have used up the token already.
    // `enableMfa` in the MFA module handles that case.
    enableMfa: (json: { password: string; mfa_challenge: string; mfa_token: string }) =>
      client.put<{ recovery_codes: string[] }>("me/mfa", { json, dontRetry: true }),
    disableMfa: (json: { password: string }) => client.delete("me/mfa", { json }),
    getIsPasswordResettable: (id: string) => client.get(`${pathSegment(id)}/password/resettable`),
    resetPassword: (id: string, json: { password: string }) =>
      client.post(`${pathSegment(id)}/password/reset`, { json }),
    sendWelcomeEmail: (id: string, json: WelcomeEmail) =>
      client.post(`${pathSegment(id)}/send_welcome_email`, { json }),
    /** Creates a token with which one person can join. */
    generateInvitationToken: () => client.post<{ access_token: string }>("me/invitation_token"),
  };
});
