import { Product } from "../products/products";
import type { OrganizationRole } from "../products/roles.instance";

const GRANTING_PRODUCTS: Product[] = [Product.Accounts, Product.ZideVaz];

/** The non-empty scopes of a text that separates them by commas. */
export const splitScopeText = (scope: string | undefined): string[] => scope?.split(",").filter(Boolean) ?? [];

export function getGrantedScopes(roles: readonly Pick<OrganizationRole, "product" | "scope">[]): Set<string> {
  const granting = roles.filter(({ product }) => GRANTING_PRODUCTS.includes(product));
  return new Set(granting.flatMap(({ scope }) => splitScopeText(scope)));
}

/** The scopes that no role of the organization grants. While the roles grant nothing at all, nothing can be judged. */
export function getIncompatibleScopes(scopes: readonly string[], roles: Parameters<typeof getGrantedScopes>[0]) {
  const granted = getGrantedScopes(roles);
  return granted.size === 0 ? [] : scopes.filter((scope) => !granted.has(scope));
}

export const getIncompatibleScopesOf = (
  { scopes = [] }: { scopes?: readonly { scope: string }[] },
  roles: Parameters<typeof getGrantedScopes>[0],
): string[] =>
  getIncompatibleScopes(
    scopes.map(({ scope }) => scope),
    roles,
  );
