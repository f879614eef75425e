import { unwrap } from "@/foundation/http/api-client";
import { safeAppPath } from "@/foundation/links/safe-app-path";
import { BASENAME } from "@/foundation/links/strip-basename";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { MY, organizationsClient } from "@/services/accounts/organizations/organizations.instance";
import { authService } from "@/services/auth/auth.instance";
import { authRedirectGuard } from "@/services/auth/auth-redirect-guard.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";

async function findOrganizationId(): Promise<string | undefined> {
  try {
    // The session was just rejected; another rejection must not redirect here again.
    const organization =
      organizationQuery.read(MY) ?? (await unwrap(organizationsClient().get(MY, { suppressAuthEvents: true })));
    return organization.organization_id;
  } catch (error) {
    console.warn("Failed to resolve current organization before re-authenticating", error);
    return undefined;
  }
}

async function prepareNewSignIn(): Promise<string> {
  const currentPath = safeAppPath(location.pathname + location.search + location.hash) ?? "/";
  const getToken = () => tokenStorage().getTokens()?.access;
  const refused = getToken();
  const organizationId = await findOrganizationId();
  // Another tab has signed in again meanwhile, and this one joins it.
  if (getToken() !== refused && tokenStorage().hasValidToken()) return BASENAME + currentPath;
  authService().clearTokens();
  return authService().generateAuthenticationUrl({ currentPath, organizationId });
}

let newSignIn: Promise<string> | undefined;

/**
 * Ends a rejected session and returns where the window goes: as a rule, to the sign-in. Requests tend to fail together,
 * so all callers on a page get the same URL. A page that is rejected again right after returning gets none, to avoid a
 * loop.
 */
export async function renewSignIn(): Promise<string | null> {
  if (authRedirectGuard().shouldRedirect()) {
    authRedirectGuard().markRedirected();
    newSignIn = prepareNewSignIn();
  }
  return newSignIn ?? null;
}
