/*
 * Defines the filter state of the teammates list, reads it from search parameters, and decides
 * whether an account passes. Different filters are combined with "and", while the values within
 * one filter are combined with "or". Roles and products are the exception to separate checks: they
 * are tested together against the account's role entries, and the remaining filters go through
 * allows.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { ProductRoleOptions } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { isInvitationPending, isSuspended } from "@/services/accounts/products/roles-by-product";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";

/** The values are also the names of the search parameters, in their order. */
export const TeammateFilterType = {
  Products: "products",
  Roles: "roles",
  TwoFa: "twoFa",
  AccountStatus: "accountStatus",
  ChattingStatus: "chattingStatus",
} as const;
/**
 * Shares its name with the constant above, so one import serves as both value and type.
 */
export type TeammateFilterType = (typeof TeammateFilterType)[keyof typeof TeammateFilterType];

export const TwoFaFilterValue = { Active: "active", Inactive: "inactive" } as const;
export const AccountStatusFilterValue = { Suspended: "suspended", PendingInvitation: "pendingInvitation" } as const;

/** A filter without values is off. */
export type TeammateFilters = Record<TeammateFilterType, readonly string[]>;

/**
 * Parsing and hasFilters both walk this list, so a type added above is picked up by them without
 * further changes.
 */
const FILTER_TYPES = Object.values(TeammateFilterType);

/**
 * A missing parameter gives an empty array, so every type has an entry. For
 * "?twoFa=active&twoFa=inactive" the result has twoFa: ["active", "inactive"] and four empty
 * lists. Values aren't checked against the known ones.
 */
export const parseFilters = (params: URLSearchParams) =>
  Object.fromEntries(FILTER_TYPES.map((type) => [type, params.getAll(type)])) as Record<TeammateFilterType, string[]>;

export const hasFilters = (filters: TeammateFilters): boolean => FILTER_TYPES.some((type) => filters[type].length > 0);

/** An account has no role in chats before its request for them is approved, and is found by the requested one. */
export function teammateMatchesRolesAndProducts(
  account: Account,
  { roles, products }: TeammateFilters,
  requestedRole?: AccountRole,
): boolean {
  if (roles.length === 0 && products.length === 0) return true;
  // A pending request rules the account out unless the filters ask for Quintaro or for the
  // requested role itself.
  if (requestedRole && !products.includes(Product.Quintaro) && !roles.includes(requestedRole)) return false;
  const requested = requestedRole ? [{ product: Product.Quintaro, role: requestedRole }] : [];
  const entries = [...account.roles, ...requested];
  if (products.length === 0) {
    // An account with at most one entry, a requested role included, counts as having no role.
    if (roles.includes(AccountRole.NoRole) && entries.length <= 1) return true;
    return entries.some(({ product, role }) => product in ProductRoleOptions && roles.includes(role));
  }
  // One entry must satisfy both conditions. Filtering by Editor and Quintaro doesn't find someone
  // who is Editor in Mirrowe and Agent in Quintaro.
  return entries.some(({ product, role }) => {
    const isViceOwner = product === Product.Quintaro && role === AccountRole.ViceOwner;
    // A vice owner of Quintaro is also found under Admin, since the role filter has no option for
    // vice owners.
    const hasRole = roles.length === 0 || roles.includes(role) || (isViceOwner && roles.includes(AccountRole.Admin));
    return hasRole && products.includes(product);
  });
}

/** Whether a filter is off, or has one of the values. */
export const allows = (chosen: readonly string[], ...values: (string | false)[]): boolean =>
  chosen.length === 0 || chosen.some((value) => values.includes(value));

/**
 * An account that is neither suspended nor pending passes two false values to allows, so it fits
 * just when no account status is chosen.
 */
export function teammateMatchesFilters(
  account: Account,
  filters: TeammateFilters,
  { status, requestedRole }: { status: RoutingStatus; requestedRole?: AccountRole },
): boolean {
  return (
    teammateMatchesRolesAndProducts(account, filters, requestedRole) &&
    allows(filters.twoFa, account.properties.mfa ? TwoFaFilterValue.Active : TwoFaFilterValue.Inactive) &&
    allows(
      filters.accountStatus,
      isSuspended(account) && AccountStatusFilterValue.Suspended,
      isInvitationPending(account) && AccountStatusFilterValue.PendingInvitation,
    ) &&
    allows(filters.chattingStatus, status)
  );
}
