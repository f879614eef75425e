/*
 * Defines the cached queries for the trusted domains and for the domains seen with visitors.
 * Neither takes an argument, so each has a single cache entry, which counts as stale at once.
 */
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { trustedDomainsClient } from "./trusted-domains.instance";
import { trustedDomainsKeys } from "./trusted-domains.keys";
import type { TrustedDomain } from "./trusted-domains.types";

export const DETECTION_DAYS = 30;

export const trustedDomainsQuery = createEntityQuery<TrustedDomain[], void>({
  getKey: () => trustedDomainsKeys.list,
  fetch: () => unwrap(trustedDomainsClient().list()),
  freshness: { staleTime: 0 },
});

/** The domains on which visitors have recently been shown the widget. */
export const visitorDomainsQuery = createEntityQuery<string[], void>({
  getKey: () => trustedDomainsKeys.visitorDomains,
  fetch() {
    // The window is worked out on each fetch and kept out of the key, so the passing of time
    // doesn't create new cache entries. A fetch on 31 March starts at 1 March.
    const from = new Date(Date.now() - DETECTION_DAYS * MS_PER_DAY).toISOString();
    return unwrap(trustedDomainsClient().listVisitorDomains({ from, to: new Date().toISOString() }));
  },
  freshness: { staleTime: 0 },
});
