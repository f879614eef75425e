import { difference } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";

/** People with an e-mail address on one of these may join by themselves, while `domain_whitelist` is on. */
export const whitelistedDomainsQuery = createEntityQuery<string[], void>({
  getKey: () => organizationsKeys.getWhitelistedDomains(MY),
  fetch: async () => (await unwrap(organizationsClient().getWhitelistedDomains())).map(({ domain }) => domain),
  freshness: { staleTime: 30_000 },
});

/** False for public mail providers and for the domains of other organizations. */
export const domainAvailabilityQuery = createEntityQuery<boolean>({
  getKey: organizationsKeys.getDomainAvailability,
  fetch: async (domain) => (await unwrap(organizationsClient().getDomainAvailability(domain))).available,
  freshness: "minute",
});

/** Stores what was added to and removed from `before`, and reads the list again, also after a failure. */
export async function syncWhitelistedDomains(before: string[], after: string[]): Promise<void> {
  const [added, removed] = [difference(after, before), difference(before, after)];
  if (added.length + removed.length === 0) return;
  try {
    // Removals come first, so that the list never passes its limit.
    for (const domain of removed) await unwrapDeletion(organizationsClient().deleteWhitelistedDomain(domain));
    for (const domain of added) await unwrap(organizationsClient().addWhitelistedDomain({ domain }));
  } finally {
    await whitelistedDomainsQuery.invalidate();
  }
}
