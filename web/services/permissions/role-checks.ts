/*
 * Answers whether an account meets a role requirement in Product.Quintaro. An account is first
 * reduced to its roles by product, and a single check then compares those with the requirement.
 * Questions about the signed-in person wait for the account query, while an account already in
 * hand is checked synchronously.
 */
import { permissionChecker, RoleRequirement, type RolesByProduct } from "../accounts/account-roles";
import { accountQuery } from "../accounts/accounts.get";
import type { Account } from "../accounts/accounts.types";
import { Product } from "../accounts/products/products";
import { getRolesByProduct } from "../accounts/products/roles-by-product";

/**
 * Roles held in other products don't count, because the checker is bound to one product.
 */
const checkRole = (roles: RolesByProduct, requirement: RoleRequirement) =>
  permissionChecker(Product.Quintaro, requirement)({ roles });

export async function getCurrentAccountRoles(): Promise<RolesByProduct> {
  return getRolesByProduct(await accountQuery.ensure());
}

/** Whether the signed-in person has the role in chats. */
export async function hasRole(requirement: RoleRequirement): Promise<boolean> {
  return checkRole(await getCurrentAccountRoles(), requirement);
}

/** @public */
export function accountHasRole(account: Account, requirement: RoleRequirement): boolean {
  return checkRole(getRolesByProduct(account), requirement);
}

/** Whether the signed-in person owns the business. @public */
export const isOwner = () => hasRole(RoleRequirement.Owner);
