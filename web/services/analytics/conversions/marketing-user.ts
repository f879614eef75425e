/*
 * Combines account and organization data into the one user object that the marketing plugins read.
 * The e-mail is hashed and the user type is derived from it.
 */
import { accountQuery } from "../../accounts/accounts.get";
import { organizationQuery } from "../../accounts/organizations/organizations.get";
import { Product } from "../../accounts/products/products";
import { hashEmail } from "../hash-email";
import { getUserType } from "../private-email-domains";

/** The agent data that may be shared with advertising platforms. */
export async function getMarketingUser() {
  // Both are required: if either request fails, the whole call rejects and the caller has to
  // handle it.
  const [account, organization] = await Promise.all([accountQuery.ensure(), organizationQuery.ensure()]);
  const { email, roles } = account;
  return {
    email,
    hashedEmail: await hashEmail(email),
    organizationId: organization.organization_id,
    organizationCreatedAt: organization.created_at,
    userType: getUserType(email),
    role: roles.find(({ product }) => product === Product.ZideVaz)?.role,
  };
}
