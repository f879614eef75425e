/*
 * Loads the whitelisted domains of the signed-in account's organization, for components that
 * suspend until they arrive. Prefetching beforehand shortens that wait, since both use the same
 * key and request.
 */
import { queryOptions, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";

const options = queryOptions({
  queryKey: organizationsKeys.getWhitelistedDomains(MY),
  queryFn: () => unwrap(organizationsClient().getWhitelistedDomains()),
});

export const whitelistedDomainsQuery = {
  useSuspenseQuery: () => useSuspenseQuery(options),
  // Doesn't return the domains and doesn't reject on a failed request, so it can't serve as a
  // check.
  prefetch: () => queryClient().prefetchQuery(options),
};
