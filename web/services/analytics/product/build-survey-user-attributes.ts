/*
 * Flattens an agent's account, last logout and organization into the plain values that survey
 * targeting compares. Missing data becomes a fixed value instead of undefined: an empty
 * organization ID, an age of 0 days, false for the last activity, or "NoRole".
 */
import { daysSince } from "@/foundation/format/date.relative";
import type { Account } from "../../accounts/accounts.types";
import type { Organization } from "../../accounts/organizations/organizations.types";
import { Product } from "../../accounts/products/products";
import { getOrganizationId, getOwnRoles } from "../../accounts/products/roles-by-product";
import type { ConfigurationAgent } from "../../configuration/configuration.types";

/** The agent attributes that surveys use for targeting. */
export function buildSurveyUserAttributes(
  account: Pick<Account, "email" | "name" | "roles">,
  { last_logout }: Pick<ConfigurationAgent, "last_logout">,
  { created_at }: Pick<Organization, "created_at">,
) {
  // Roles that applications added are left out, so an agent whose only role for a product is of
  // that kind gets "NoRole".
  const roles = getOwnRoles(account);
  // The first matching entry decides if a product occurs more than once.
  const getRole = (product: Product) => roles.find((entry) => entry.product === product)?.role ?? "NoRole";
  return {
    email: account.email,
    username: account.name,
    organization_id: getOrganizationId(account) ?? "",
    organization_age_in_days: created_at ? daysSince(Date.parse(created_at)) : 0,
    days_since_last_activity: last_logout ? daysSince(Date.parse(last_logout)) : (false as const),
    quintaroRole: getRole(Product.Quintaro),
    mirroweRole: getRole(Product.Mirrowe),
    fernholtRole: getRole(Product.Fernholt),
  };
}
