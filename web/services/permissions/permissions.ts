import type { Account } from "../accounts/accounts.types";
import { Product } from "../accounts/products/products";
import { ensurePermissionInput, splitScopes } from "./permission-input";
import { PERMISSION_RULES } from "./permission-rules";

export type Permission = keyof typeof PERMISSION_RULES;

/** Everything that a person may or may not see and do. */
export const Permission = Object.fromEntries(Object.keys(PERMISSION_RULES).map((name) => [name, name])) as {
  [Name in Permission]: Name;
};

/** Whether the signed-in person holds the permission, for loaders and other code outside components. */
export async function checkPermission(permission: Permission): Promise<boolean> {
  return PERMISSION_RULES[permission](await ensurePermissionInput());
}

/** What an account's scopes alone grant. */
export function checkAccountsPermission(account: Pick<Account, "roles">, permission: Permission): boolean {
  const entry = account.roles.find(({ product }) => product === Product.Accounts);
  return PERMISSION_RULES[permission]({ scopes: splitScopes(entry?.scope), roles: {}, products: [] });
}
