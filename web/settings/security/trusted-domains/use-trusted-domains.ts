/*
 * Merges the fetched domain lists with writes still in flight. Pending mutations are picked from
 * the shared mutation state by their key and added to or taken out of the trusted list; that
 * merged list then decides which visitor domains are left to suggest.
 */
import { type QueryKey, useMutationState } from "@tanstack/react-query";
import { uniq, uniqBy } from "es-toolkit";
import { useCurrentAgentEmail } from "@/services/accounts/use-current-agent";
import { isCoveredBy } from "@/services/configuration/trusted-domains/is-covered-by";
import { trustedDomainsKeys } from "@/services/configuration/trusted-domains/trusted-domains.keys";
import {
  trustedDomainsQuery,
  visitorDomainsQuery,
} from "@/services/configuration/trusted-domains/trusted-domains.list";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";
import { isOwnDomain, normalizeDomain } from "./domain-names";

const usePendingDomains = (mutationKey: QueryKey) =>
  useMutationState({
    filters: { mutationKey, status: "pending" },
    // The variables are read as the domain itself, so both mutations have to be called with a
    // plain string.
    select: ({ state }): TrustedDomain => ({
      domain: String(state.variables),
      created_at: new Date(state.submittedAt).toISOString(),
    }),
  });

/** Both lists as they will be once the running writes succeed. A failed one drops out without undoing the others. */
export function useTrustedDomains() {
  const trusted = trustedDomainsQuery.useQuery();
  const visitors = visitorDomainsQuery.useQuery();
  const added_by = useCurrentAgentEmail();
  const adding = usePendingDomains(trustedDomainsKeys.add).map((record) => ({ ...record, added_by }));
  const deleting = usePendingDomains(trustedDomainsKeys.delete).map(({ domain }) => domain);
  // uniqBy keeps the first match, so a fetched record wins over a pending one for the same domain.
  // ISO dates sort as text, here newest first.
  const allowedDomains = uniqBy([...(trusted.data ?? []), ...adding], ({ domain }) => domain)
    .filter(({ domain }) => !deleting.includes(domain))
    .sort((a, b) => b.created_at.localeCompare(a.created_at));
  // Filtering by the merged list makes a suggestion vanish as soon as its domain is being added.
  const detectedDomains = uniq(visitors.data?.map(normalizeDomain) ?? [])
    .filter((host) => isOwnDomain(host) && !isCoveredBy(allowedDomains, host))
    .sort();
  return { trusted, visitors, allowedDomains, detectedDomains };
}
