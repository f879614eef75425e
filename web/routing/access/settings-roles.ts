/*
 * Sorts viewers by their account roles into those who get the full settings and those who get only
 * the part for members. The decision is a plain function over role entries, and the hooks feed it
 * the signed-in account.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import type { AccountRoleEntry } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

type RoleEntry = Pick<AccountRoleEntry, "product" | "role" | "type">;
type RoleTable = Partial<Record<Product, AccountRole[]>>;

const ADMINISTRATORS: RoleTable = {
  [Product.Accounts]: [AccountRole.Owner],
  [Product.Quintaro]: [AccountRole.Admin, AccountRole.ViceOwner],
  [Product.Fernholt]: [AccountRole.Admin],
  [Product.ZideVaz]: [AccountRole.Admin],
};

const LEGACY_MEMBERS: RoleTable = {
  [Product.Quintaro]: [AccountRole.Agent],
  [Product.Fernholt]: [AccountRole.Agent, AccountRole.Viewer],
};

export function isSettingsMember(roles: readonly RoleEntry[], hasLegacyProducts: boolean): boolean {
  // Entries of type `extension` are skipped, and a product that the table lacks matches nothing.
  const holdsOneOf = (table: RoleTable) =>
    roles.some(({ product, role, type }) => type !== "extension" && table[product]?.includes(role));
  // Administration outranks membership, so this check must stay first: an admin of Quintaro who is
  // also a member of ZideVaz gets false.
  if (holdsOneOf(ADMINISTRATORS)) return false;
  if (roles.some(({ product, role }) => product === Product.ZideVaz && role === AccountRole.Member)) return true;
  // An agent of Quintaro with no other role counts as a member only while the account has legacy
  // products.
  return hasLegacyProducts && holdsOneOf(LEGACY_MEMBERS);
}

/** Whether the viewer sees only the settings that are meant for every teammate. */
export function useIsSettingsMember(): boolean {
  const hasLegacyProducts = usePermission(Permission.AccessToLegacyProducts);
  return isSettingsMember(accountQuery.useSuspenseQuery(ME).data.roles, hasLegacyProducts);
}

export function useIsZideVazMember(): boolean {
  const { roles } = accountQuery.useSuspenseQuery(ME).data;
  // Without an entry for the product the comparison is with undefined, which gives false.
  return roles.find(({ product }) => product === Product.ZideVaz)?.role === AccountRole.Member;
}
