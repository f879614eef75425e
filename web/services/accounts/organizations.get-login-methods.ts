/*
 * Loads the login methods of the signed-in account's organization. The hook and the prefetch share
 * one set of options, so a prefetch fills the very cache entry that the hook reads later.
 */
import { queryOptions, useSuspenseQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { MY, organizationsClient } from "./organizations.instance";
import { organizationsKeys } from "./organizations.keys";

const options = queryOptions({
  queryKey: organizationsKeys.getLoginMethods(MY),
  queryFn: () => unwrap(organizationsClient().getLoginMethods()),
});

/** An empty list means that teammates may sign in by any method. */
export const loginMethodsQuery = {
  useSuspenseQuery: () => useSuspenseQuery(options),
  // Resolves even if the request fails, as `prefetchQuery` doesn't pass errors on; a component
  // learns of a failure only through the hook.
  prefetch: () => queryClient().prefetchQuery(options),
};
