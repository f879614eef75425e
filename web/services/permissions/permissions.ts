import type { Account } from "../accounts/accounts.types";
import { Product } from "../accounts/products/products";
import { ensurePermissionInput, readPermissionInput, splitScopes } from "./permission-input";
import { PERMISSION_RULES } from "./permission-rules";

export type Permission = keyof typeof PERMISSION_RULES;

/** Everything that a person may or may not see and do. */
export const Permission = Object.fromEntries(Object.keys(PERMISSION_RULES).map((name) => [name, name])) as {
  [Name in Permission]: Name;
};

/** Returns a function that checks any permission, for loaders and other code outside components. */
export async function loadPermissionResolver(): Promise<(permission: Permission) => boolean> {
  const input = await ensurePermissionInput();
  return (permission) => PERMISSION_RULES[permission](input);
}

/** Whether the signed-in person holds the permission, for loaders and other code outside components. */
export const checkPermission = async (permission: Permission): Promise<boolean> =>
  (await loadPermissionResolver())(permission);

/**
 * Whether the signed-in person is known to lack the permission. A loader then starts no requests for a screen whose gate
 * turns them away. On a fresh page nothing is known yet, and the first requests don't wait for it.
 */
export function lacksPermission(permission: Permission): boolean {
  const input = readPermissionInput();
  return input !== undefined && !PERMISSION_RULES[permission](input);
}

/** What an account's scopes alone grant. */
export function checkAccountsPermission(account: Pick<Account, "roles">, permission: Permission): boolean {
  const entry = account.roles.find(({ product }) => product === Product.Accounts);
  return PERMISSION_RULES[permission]({ scopes: splitScopes(entry?.scope), roles: {}, products: [] });
}
