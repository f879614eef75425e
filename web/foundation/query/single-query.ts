import type { FetchQueryOptions, Query, QueryFilters, QueryKey } from "@tanstack/react-query";
import { noop } from "../async/noop";
import { hashQueryKey, queryClient } from "./query-client.instance";
import { getRunningFetch } from "./running-fetches";

/*
 * The client finds one query by comparing its key with every other, and the cache holds thousands. Pushes can't
 * afford that.
 */

export const findQuery = (queryKey: QueryKey): Query | undefined =>
  queryClient().getQueryCache().get(hashQueryKey(queryKey));

export const isFetchingQuery = (queryKey: QueryKey): boolean => findQuery(queryKey)?.state.fetchStatus === "fetching";

/** Whether the query has data and hasn't been invalidated since. */
export const isFreshQuery = (queryKey: QueryKey): boolean => findQuery(queryKey)?.isStaleByTime(Infinity) === false;

/** Marks a query as stale, so that not even the response to a request in flight makes it fresh. */
export function markStale(query: Query): void {
  const running = getRunningFetch(query);
  if (running) running.isOutdated = true;
  query.invalidate();
}

/**
 * The cached data, which is only waited for when it is missing or was invalidated. What has merely grown old is
 * refreshed meanwhile, so a screen neither opens later for that nor fails.
 */
export function ensureQuery<Data>(options: FetchQueryOptions<Data>): Promise<Data> {
  const data = queryClient().fetchQuery({ ...options, staleTime: Number.POSITIVE_INFINITY });
  if (options.staleTime !== Number.POSITIVE_INFINITY) void queryClient().prefetchQuery(options);
  return data;
}

interface InvalidateOptions {
  /** With false, a request in flight is taken to be recent enough. By default its response doesn't count as fresh. */
  cancelRefetch?: boolean;
}

/** Invalidates a query and refetches it if it is on screen. Rejects when that fails. */
export async function refresh(query: Query, { cancelRefetch = true }: InvalidateOptions = {}): Promise<void> {
  const running = getRunningFetch(query);
  if (cancelRefetch) markStale(query);
  else query.invalidate();
  if (!query.isActive() || query.isDisabled() || query.isStatic()) return;
  await query.fetch(undefined, { cancelRefetch });
  // A first load can't be cancelled, so the request that counts is the one after it.
  if (running?.isOutdated && query.state.fetchStatus === "fetching") await query.fetch();
}

/** Marks a query, so that it is fetched when it is next read; at once when it is on screen. Never rejects. */
export async function invalidateQuery(queryKey: QueryKey, options?: InvalidateOptions): Promise<void> {
  const query = findQuery(queryKey);
  // A failure is kept in the query's state, where its observers see it.
  if (query) await refresh(query, options).catch(noop);
}

/** Invalidates every matching query. Scans the cache. Once all refetches have ended, rejects if one of them failed. */
export async function refreshQueries(filters: QueryFilters, options?: InvalidateOptions): Promise<void> {
  const queries = queryClient().getQueryCache().findAll(filters);
  const results = await Promise.allSettled(queries.map((query) => refresh(query, options)));
  const failure = results.find((result) => result.status === "rejected");
  if (failure) throw failure.reason;
}

export function removeQuery(queryKey: QueryKey): void {
  const query = findQuery(queryKey);
  if (query) queryClient().getQueryCache().remove(query);
}

/**
 * Drops a record that has been deleted. Removing its query would leave the data on screen, since observers aren't
 * notified of that; so one that is in use is emptied and refetched, and its screen shows that the record is gone.
 */
export function discardQuery(queryKey: QueryKey): void {
  const query = findQuery(queryKey);
  if (!query?.isActive()) {
    removeQuery(queryKey);
  } else if (query.state.data !== undefined) {
    query.reset();
    query.fetch().catch(noop);
  }
}
