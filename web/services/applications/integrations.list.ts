/*
 * Caches the integrations directory as a list of slugs and one entity per slug. Both queries
 * request the whole directory, and joining a waitlist changes only the entity.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery, createListQuery, createMutationHook } from "@/foundation/query/resource";
import { type IntegrationListing, integrationsApi } from "./integrations.instance";
import { integrationsKeys } from "./integrations.keys";

/** One integration, which only the list can bring. */
export const integrationQuery = createEntityQuery<IntegrationListing>({
  getKey: integrationsKeys.get,
  async fetch(slug) {
    const integration = (await unwrap(integrationsApi().list())).find((listing) => listing.slug === slug);
    // `find` gives undefined for an unknown slug; throwing makes the query fail instead of
    // succeeding without a listing.
    if (!integration) throw new Error(`No integration data found for slug: ${slug}`);
    return integration;
  },
  freshness: "listed",
});

/** The slugs of the directory, in the service's order. */
export const integrationsListQuery = createListQuery<IntegrationListing>({
  key: integrationsKeys.list,
  fetch: () => unwrap(integrationsApi().list()),
  // The slug is also what `integrationQuery` is keyed by, so each list entry leads to its entity.
  getId: ({ slug }) => slug,
  setEntity: integrationQuery.set,
  freshness: "minute",
});

export const useJoinWaitlist = createMutationHook({
  mutationFn: (slug: string) => unwrap(integrationsApi().joinWaitlist(slug)),
  // Sets the flag on a copy, so the cached listing isn't mutated.
  onSuccess: (_, slug) => integrationQuery.update(slug, (listing) => ({ ...listing, waitlisted: true })),
});
