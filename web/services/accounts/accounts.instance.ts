import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import type { Account, AccountResponse, ExternalIdentity } from "./accounts.types";
import { createSsoApiClient } from "./create-sso-api-client";
import type { Product } from "./products";

export type AccountChanges = Partial<Omit<Account, "account_id">>;

/** The signed-in account. */
export const ME = "me";

export const accountsClient = singleton(() => {
  const client = createSsoApiClient("accounts");
  return {
    list: () => client.get<AccountResponse[]>(""),
    get: (id: string = ME) => client.get<AccountResponse>(pathSegment(id)),
    getCountry: () => client.get("../country"),
    getExternalIdentities: (id: string = ME) =>
      client.get<ExternalIdentity[]>(`${pathSegment(id)}/external_identities`),
    create: (json: unknown) => client.post<AccountResponse>("", { json }),
    invite: (json: unknown) => client.post("../accounts:invite", { json }),
    update: (id: string, json: AccountChanges) => client.patch<AccountResponse>(pathSegment(id), { json }),
    setRoles: (id: string, json: unknown) => client.put(`${pathSegment(id)}/roles`, { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
    removeAccess: (id: string, json: unknown) => client.delete(pathSegment(id), { json }),
    transferOwnership: (json: unknown) => client.post("me/transfer_ownership", { json }),
    requestAccess: (json: { product: Product }) => client.post("me/send_request_for_invitation", { json }),
    getMfa: () => client.get("me/mfa"),
    generateTotpToken: (json: unknown) => client.post("me/mfa/token", { json }),
    enableMfa: (json: unknown) => client.put("me/mfa", { json }),
    disableMfa: (json: unknown) => client.delete("me/mfa", { json }),
    getIsPasswordResettable: (id: string) => client.get(`${pathSegment(id)}/password/resettable`),
    resetPassword: (id: string, json: unknown) => client.post(`${pathSegment(id)}/password/reset`, { json }),
    sendWelcomeEmail: (id: string, json: { product?: Product }) =>
      client.post(`${pathSegment(id)}/send_welcome_email`, { json }),
    /** Creates a token with which one person can join. */
    generateInvitationToken: () => client.post<{ access_token: string }>("me/invitation_token"),
  };
});
