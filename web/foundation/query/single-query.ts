import type { Query, QueryKey } from "@tanstack/react-query";
import { noop } from "../async/noop";
import { hashQueryKey, queryClient } from "./query-client.instance";

/*
 * The client's own way to one query compares its key with every other, and the cache holds tens of thousands: each
 * event of each chat is one. Pushes can't afford that.
 */

const findQuery = (queryKey: QueryKey): Query | undefined => queryClient().getQueryCache().get(hashQueryKey(queryKey));

export const isFetchingQuery = (queryKey: QueryKey): boolean => findQuery(queryKey)?.state.fetchStatus === "fetching";

/** Marks a query, so that it is fetched when it is next read; at once when it is on screen. */
export async function invalidateQuery(queryKey: QueryKey, { cancelRefetch = true } = {}): Promise<void> {
  const query = findQuery(queryKey);
  query?.invalidate();
  if (!query?.isActive() || query.isDisabled() || query.isStatic()) return;
  const response = query.fetch(undefined, { cancelRefetch }).catch(noop);
  if (query.state.fetchStatus !== "paused") await response;
}

export function removeQuery(queryKey: QueryKey): void {
  const query = findQuery(queryKey);
  if (query) queryClient().getQueryCache().remove(query);
}
