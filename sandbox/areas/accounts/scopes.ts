/*
 * Translates an account's roles into the scopes they grant. The tables are built once from the
 * `Scope` enum, and `getRoleScopes` combines them for each account.
 */
import { AccountRole, AccountsScope as Scope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";

/** These say which generation of products the organization has, whoever asks. */
export const ORGANIZATION_SCOPES: string[] = [Scope.AccessToLegacyProducts, Scope.AccessToZideVazOnly];

const EVERYBODY = [Scope.AccessToZideVaz, Scope.ViewTeammates, Scope.ViewQuintaroTeammates];

const ADMIN_ROLES: AccountRole[] = [AccountRole.Owner, AccountRole.ViceOwner, AccountRole.Admin];

/**
 * Leaving out the organization's scopes means that no role grants them, not even the owner's;
 * accounts receive them through the shared scopes in `updateScopes`.
 */
const ALL = Object.values(Scope).filter((scope) => !ORGANIZATION_SCOPES.includes(scope));
const naming = (product: string) => ALL.filter((scope) => scope.includes(product));

const ADMIN_SCOPES: Partial<Record<Product, Scope[]>> = {
  [Product.Accounts]: ALL,
  [Product.ZideVaz]: ALL.filter((scope) => scope !== Scope.ViewOwnerSetupSteps),
  [Product.Quintaro]: naming("quintaro"),
  [Product.Fernholt]: naming("fernholt"),
  [Product.Mirrowe]: naming("mirrowe"),
};

export const isAdminRole = (role: AccountRole): boolean => ADMIN_ROLES.includes(role);

/** The scopes that an account's roles grant. */
export function getRoleScopes({ roles }: Pick<Account, "roles">): string[] {
  // Roles below admin, and products without an entry in the table, add nothing. An admin of
  // Quintaro who is a member in Accounts gets the common scopes plus those naming "quintaro".
  const granted = roles.flatMap(({ product, role }) => (isAdminRole(role) && ADMIN_SCOPES[product]) || []);
  return [...new Set([...EVERYBODY, ...granted])];
}
