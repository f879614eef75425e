import { unwrap } from "@/foundation/http/api-client";
import { organizationQuery } from "@/services/accounts/organizations.get";
import { MY, organizationsClient } from "@/services/accounts/organizations.instance";
import { authService } from "@/services/auth/auth.instance";
import { authRedirectGuard } from "@/services/auth/auth-redirect-guard.instance";

async function findOrganizationId(): Promise<string | undefined> {
  try {
    // The session has just been refused: one more refusal must not send the page here again.
    const organization =
      organizationQuery.read(MY) ?? (await unwrap(organizationsClient().get(MY, { suppressAuthEvents: true })));
    return organization.organization_id;
  } catch (error) {
    console.warn("Failed to resolve current organization before re-authenticating", error);
    return undefined;
  }
}

async function prepareNewSignIn(): Promise<string> {
  const organizationId = await findOrganizationId();
  authService().clearTokens();
  return authService().generateAuthenticationUrl({ organizationId });
}

let newSignIn: Promise<string> | undefined;

/**
 * Ends a refused session and gives the address at which the agent signs in again. Requests are refused in groups:
 * all of a page get the same address. A page that comes back and is refused at once gets none.
 */
export async function renewSignIn(): Promise<string | null> {
  if (authRedirectGuard().shouldRedirect()) {
    authRedirectGuard().markRedirected();
    newSignIn = prepareNewSignIn();
  }
  return newSignIn ?? null;
}
