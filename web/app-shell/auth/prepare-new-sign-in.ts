import { unwrap } from "@/foundation/http/api-client";
import { organizationQuery } from "@/services/accounts/organizations.get";
import { MY, organizationsClient } from "@/services/accounts/organizations.instance";
import { authService } from "@/services/auth/auth.instance";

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

/** Ends the refused session and gives the address at which the agent signs in to the same organization. */
export async function prepareNewSignIn(): Promise<string> {
  const organizationId = await findOrganizationId();
  authService().clearTokens();
  return authService().generateAuthenticationUrl({ organizationId });
}
