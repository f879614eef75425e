/*
 * Copies a URL and adds the organization's stored tracking parameters, for an admin with a valid
 * token whose sign-up is still to be tracked. In every other case, and after a failure, the result
 * is undefined, so callers must be ready for no URL.
 */
import { logError } from "@/foundation/observability/log-error";
import { RoleRequirement } from "@/services/accounts/account-roles";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Product } from "@/services/accounts/products/products";
import { SsoApiError } from "@/services/accounts/sso-api.error";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { shouldTrackSignUpCompleted } from "@/services/onboarding/setup.instance";
import { hasRole } from "@/services/permissions/role-checks";

/** The organization's tracking parameters from its sign-up, added to a URL so that marketing trackers find them there. */
export async function injectSignUpTrackingParams(url: URL): Promise<URL | undefined> {
  if (!tokenStorage().hasValidToken() || !shouldTrackSignUpCompleted()) return;
  try {
    if (!(await hasRole(RoleRequirement.Admin))) return;
    const tracking = (await organizationQuery.ensure()).tracking?.[Product.ZideVaz];
    if (!tracking) return;
    // The copy leaves the caller's URL as it was. A parameter of the same name is replaced, not
    // doubled.
    const tracked = new URL(url);
    for (const [name, value] of Object.entries(tracking)) tracked.searchParams.set(name, String(value));
    return tracked;
  } catch (error) {
    // A 401 ends quietly; other errors are logged.
    if (error instanceof SsoApiError && error.status === 401) return;
    logError("Failed to inject organization tracking params", error);
  }
}
