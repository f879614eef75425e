import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { SSO } from "./accounts.keys";
import type { AccountRoleEntry } from "./accounts.types";
import { createSsoApiClient } from "./create-sso-api-client";

/** What a role of the organization grants. */
export type OrganizationRole = Pick<AccountRoleEntry, "product" | "role" | "scope">;

export const rolesApi = singleton(() => {
  const client = createSsoApiClient("roles");
  return { list: () => client.get<OrganizationRole[]>("") };
});

/** The roles that the organization has given out. */
export const rolesQuery = createEntityQuery<OrganizationRole[], void>({
  getKey: () => [SSO, "roles"],
  fetch: () => unwrap(rolesApi().list()),
});
