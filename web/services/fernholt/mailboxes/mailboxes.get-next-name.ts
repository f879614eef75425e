/*
 * Caches the proposed mailbox name outside any component, so that mutations and push handlers can
 * reach it. Its three functions work on one key: what `prefetch` loads, `ensure` can reuse while
 * it is fresh, until `invalidate` marks it as outdated.
 */
import { queryOptions } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import { invalidateQuery } from "@/foundation/query/single-query";
import { mailboxesClient } from "./mailboxes.instance";
import { mailboxesKeys } from "./mailboxes.keys";

const options = queryOptions({
  ...FRESHNESS.pushed,
  queryKey: mailboxesKeys.nextName,
  queryFn: async () => (await unwrap(mailboxesClient().getNextName())).name,
});

/** The name that the service proposes for a new mailbox. Every new mailbox outdates it. */
export const nextMailboxNameQuery = {
  // Requests a name only if none is cached or the cached one is stale, and rejects if that request
  // fails. `prefetch` swallows the failure instead.
  ensure: () => queryClient().fetchQuery(options),
  prefetch: () => queryClient().prefetchQuery(options),
  invalidate: () => invalidateQuery(mailboxesKeys.nextName),
};
