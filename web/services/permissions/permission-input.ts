/*
 * Gathers what permissions are derived from: the token's scopes, the account's roles by product
 * and the organization's products. buildPermissionInput joins them; one reader takes them from the
 * cache as it is, the other loads them first.
 */
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import type { Account } from "../accounts/accounts.types";
import { organizationQuery } from "../accounts/organizations/organizations.get";
import { MY } from "../accounts/organizations/organizations.instance";
import type { Organization } from "../accounts/organizations/organizations.types";
import { getRolesByProduct } from "../accounts/products/roles-by-product";
import type { TokenInfo } from "../auth/sso-client.instance";
import type { PermissionInput } from "./permission-rules";
import { tokenInfoQuery } from "./token-info.get";

export function splitScopes(scope: string | undefined): string[] {
  // "a, b" gives ["a", "b"]; without a scope the list is empty and every plain scope rule refuses.
  return scope?.split(",").map((name) => name.trim()) ?? [];
}

export function buildPermissionInput(
  { scope }: TokenInfo,
  account: Account,
  organization: Organization | undefined,
): PermissionInput {
  // An unknown organization counts as one without products.
  return {
    scopes: splitScopes(scope),
    roles: getRolesByProduct(account),
    products: organization?.products.map(({ product }) => product) ?? [],
  };
}

/** The data that permissions are derived from, once all of it is cached. */
export function readPermissionInput(): PermissionInput | undefined {
  const tokenInfo = tokenInfoQuery.read();
  const account = accountQuery.read(ME);
  const organization = organizationQuery.read(MY);
  // Undefined as long as one of the three is missing, so no decision rests on partial data.
  return tokenInfo && account && organization && buildPermissionInput(tokenInfo, account, organization);
}

/** Loads the data that permissions are derived from; cached after the first call. */
export async function ensurePermissionInput(): Promise<PermissionInput> {
  // The results are spread as arguments, so their order must match the parameters. One failed load
  // rejects the whole call.
  return buildPermissionInput(
    ...(await Promise.all([tokenInfoQuery.ensure(), accountQuery.ensure(), organizationQuery.ensure()])),
  );
}
