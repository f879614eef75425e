import type { RolesByProduct } from "./account-roles";
import type { Account, AccountRoleEntry } from "./accounts.types";
import { Product } from "./products";

const isExtension = ({ type }: AccountRoleEntry) => type === "extension";

/** The roles that the person was given, without those that applications have added. */
export function getOwnRoles({ roles }: Pick<Account, "roles">): AccountRoleEntry[] {
  return roles.filter((entry) => !isExtension(entry));
}

/** The organization that the account belongs to. */
export function getOrganizationId({ roles }: Pick<Account, "roles">): string | undefined {
  return roles.find(({ product }) => product === Product.Accounts)?.organization_id;
}

/** The account's role in each product. A role added by an application counts only if there is no other. */
export function getRolesByProduct(account: Pick<Account, "roles" | "properties">): RolesByProduct {
  const result: RolesByProduct = {};
  const extensions = account.roles.filter(isExtension);
  for (const { product, role } of [...getOwnRoles(account), ...extensions]) result[product] ??= { role };
  const chats = result[Product.Quintaro];
  if (chats) chats.inactive = account.properties?.quintaro?.suspended === true;
  return result;
}
