import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient, unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { authService } from "../auth/auth.instance";
import { SSO } from "./accounts.keys";
import type { AccountRoleEntry } from "./accounts.types";
import { SsoApiError } from "./sso-api.error";

/** What a role of the organization grants. */
export type OrganizationRole = Pick<AccountRoleEntry, "product" | "role" | "scope">;

export const rolesApi = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.accounts,
    prefix: "roles",
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: SsoApiError,
  });
  return { list: () => client.get<OrganizationRole[]>("") };
});

/** The roles that the organization has given out. */
export const rolesQuery = createEntityQuery<OrganizationRole[], void>({
  getKey: () => [SSO, "roles"],
  fetch: () => unwrap(rolesApi().list()),
});
