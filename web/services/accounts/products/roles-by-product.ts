import { AccountRole, type RolesByProduct } from "../account-roles";
import type { Account, AccountRoleEntry } from "../accounts.types";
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
  if (chats) chats.inactive = isSuspended(account);
  return result;
}

export const getRole = (account: Pick<Account, "roles" | "properties">, product: Product): AccountRole | undefined =>
  getRolesByProduct(account)[product]?.role;

/** Whether the person has joined any product. Somebody who has only asked to join hasn't. */
export const hasProductRole = ({ roles }: Pick<Account, "roles">): boolean =>
  roles.some(({ product }) => product !== Product.Accounts);

/** Whether the account owns the organization. */
export const isAccountOwner = ({ roles }: Pick<Account, "roles">): boolean =>
  roles.some(({ product, role }) => product === Product.Accounts && role === AccountRole.Owner);

/** Whether the account's access to chats is suspended. */
export function isSuspended({ properties }: Pick<Account, "properties">): boolean {
  return properties?.quintaro?.suspended === true;
}

/** Whether the person was invited and hasn't signed in yet. */
export const isInvitationPending = (account: Pick<Account, "properties">): boolean =>
  account.properties?.active === false && !isSuspended(account);

/** The role that is shown beside a teammate's name. */
export const getShownRole = (account: Pick<Account, "roles" | "properties">): AccountRole | undefined =>
  isAccountOwner(account) ? AccountRole.Owner : getRole(account, Product.ZideVaz);
