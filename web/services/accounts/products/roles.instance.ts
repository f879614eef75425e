/*
 * Provides the client for the accounts service's roles, with a single list call whose response the
 * caller still has to unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import type { AccountRoleEntry } from "../accounts.types";
import { createSsoApiClient } from "../create-sso-api-client";

/** What a role of the organization grants. */
export type OrganizationRole = Pick<AccountRoleEntry, "product" | "role" | "scope">;

export const rolesClient = singleton(() => {
  const client = createSsoApiClient("roles");
  return { list: () => client.get<OrganizationRole[]>("") };
});
