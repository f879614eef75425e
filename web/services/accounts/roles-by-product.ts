import type { RolesByProduct } from "./account-roles";
import type { Account } from "./accounts.types";
import { Product } from "./products";

const EXTENSION = "extension";

/** What an account is in each product. A role that an application added counts only where there is no other. */
export function getRolesByProduct({ roles, properties }: Pick<Account, "roles" | "properties">): RolesByProduct {
  const result: RolesByProduct = {};
  const ownRoles = roles.filter(({ type }) => type !== EXTENSION);
  const extensions = roles.filter(({ type }) => type === EXTENSION);
  for (const { product, role } of [...ownRoles, ...extensions]) result[product] ??= { role };
  const chats = result[Product.Quintaro];
  if (chats) chats.inactive = properties?.quintaro?.suspended === true;
  return result;
}
