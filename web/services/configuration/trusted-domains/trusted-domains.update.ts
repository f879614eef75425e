/*
 * Adds and deletes trusted domains, then patches the cached list from the result instead of
 * fetching it again. Entries are matched by their domain, as they have no id.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { trustedDomainsClient } from "./trusted-domains.instance";
import { trustedDomainsKeys } from "./trusted-domains.keys";
import { trustedDomainsQuery } from "./trusted-domains.list";
import type { TrustedDomain } from "./trusted-domains.types";

const without = (list: TrustedDomain[], removed: string) => list.filter(({ domain }) => domain !== removed);

export const useAddTrustedDomain = createMutationHook({
  mutationKey: trustedDomainsKeys.add,
  mutationFn: (domain: string) => unwrap(trustedDomainsClient().add(domain)),
  // Dropping the domain first keeps it unique: adding "a" to [a, b] gives [b, a], with the new
  // record last.
  onSuccess: (added) => trustedDomainsQuery.update(undefined, (list) => [...without(list, added.domain), added]),
});

export const useDeleteTrustedDomain = createMutationHook({
  mutationKey: trustedDomainsKeys.delete,
  mutationFn: (domain: string) => unwrapDeletion(trustedDomainsClient().delete(domain)),
  // The domain comes from the mutation's argument, as the response isn't used.
  onSuccess: (_, domain) => trustedDomainsQuery.update(undefined, (list) => without(list, domain)),
});
