/*
 * Finds the Gmail forwarding request that the user should answer now, if there is one. It comes
 * from the license or, once confirmed, from the copy kept in the verification store, and it is
 * dropped if its link isn't Google's or its ticket was dismissed. The modal's condition and its
 * step logic share this hook, so they agree on what is due.
 */
import { isOnDomain } from "@/foundation/links/is-on-domain";
import { safeLink } from "@/foundation/links/safe-link";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { type ForwardingRequest, useVerificationStore } from "./verification-store";

/** Anyone can send an e-mail that looks like Google's, so only a link to Google itself is offered. */
export function isGoogleLink(link: string): boolean {
  const url = safeLink(link);
  if (!url) return false;
  const { protocol, hostname } = new URL(url);
  return protocol === "https:" && isOnDomain(hostname, "google.com");
}

/** Google's request to confirm that the business's e-mail may be forwarded here, with those who answer it. */
export function useForwardingRequest() {
  const hasTicketingAccess = usePermission(Permission.TicketingModuleAccess);
  const canManageEmailSettings = usePermission(Permission.ManageEmailSettings);
  const canLoad = hasTicketingAccess && canManageEmailSettings;
  const { data: agent, isLoading: isLoadingAgent } = fernholtAgentQuery.useQuery(ME, { enabled: canLoad });
  // Until the agent is known the key is made from `undefined`, and `enabled` keeps that request
  // from being sent.
  const { data: license, isLoading: isLoadingLicense } = licenseQuery.useQuery(String(agent?.licenseID), {
    enabled: canLoad && agent !== undefined,
  });
  const { activeForwardingConfig, dismissedTicketID } = useVerificationStore();
  // A copy frozen for another license doesn't count as confirmed.
  const isConfirmed = activeForwardingConfig !== null && activeForwardingConfig.licenseID === license?.ID;
  const pending: ForwardingRequest | null = isConfirmed
    ? activeForwardingConfig
    : (license?.settings.googleForwarding ?? null);
  // The store knows of a dismissal at once, the agent's flag after saving. Both hold one ticket
  // ID, so a new ticket is due again.
  const isDue =
    pending !== null &&
    isGoogleLink(pending.link) &&
    ![dismissedTicketID, agent?.flags?.lastClosedGoogleVerification].includes(pending.ticketID);
  return {
    agent,
    license,
    request: isDue ? pending : null,
    isConfirmed,
    isLoading: isLoadingAgent || isLoadingLicense,
  };
}

export function useGoogleForwardingVerificationCondition(): boolean | undefined {
  const { request, isLoading } = useForwardingRequest();
  return isLoading ? undefined : request !== null;
}
