import type { Query, QueryKey } from "@tanstack/react-query";
import { getNewestPatch, type LoggedPatch, logPatch, type Patch, replayPatches } from "./patch-log";
import { hashQueryKey, queryClient } from "./query-client.instance";

/*
 * Pushes and responses overtake each other. Write to the cache with these functions rather than with `setQueryData`,
 * and a change survives every response that was requested before it.
 */

const getQuery = (hash: string): Query | undefined => queryClient().getQueryCache().get(hash);

/** A partial change says nothing about the rest of the data, so its age and its "invalidated" mark stay. */
function writePartially(query: Query, data: unknown): void {
  const { data: cached, dataUpdatedAt, isInvalidated } = query.state;
  if (data === cached) return;
  query.setData(data, { manual: true, updatedAt: dataUpdatedAt });
  if (isInvalidated) query.invalidate();
}

/**
 * Changes a part of a cached record or list, now and again on every response that is in flight: a first load, a
 * refetch, a next page, or a list that brings the record. So the patch must be idempotent, and must compute its result
 * from its argument. Returns whether anything was cached.
 */
export function patchQuery<Data>(key: QueryKey, patch: Patch<Data>): boolean {
  const hash = hashQueryKey(key);
  logPatch(hash, patch);
  const query = getQuery(hash);
  if (query?.state.data === undefined) return false;
  writePartially(query, patch(query.state.data as Data));
  return true;
}

/** Patches every query whose key starts with the prefix and passes the test. Scans the cache. */
export function patchQueries<Data>(prefix: QueryKey, patch: Patch<Data>, isWanted?: (key: QueryKey) => boolean): void {
  for (const { queryKey } of queryClient().getQueryCache().findAll({ queryKey: prefix })) {
    if (!isWanted || isWanted(queryKey)) patchQuery(queryKey, patch);
  }
}

/** Chooses between, or combines, two copies of a record. Returning `cached` itself rejects the incoming one. */
export type Merge<Data> = (cached: Data, incoming: Data) => Data;

/** While a response is being written: the last patch that it can be trusted to know. */
let lastKnownPatch: LoggedPatch | undefined;

const takeIncoming = <Data>(_: Data, incoming: Data) => incoming;

/**
 * Caches a whole record as the server sent it, which makes it fresh. Never pass a changed copy of cached data: that
 * is a job for `patchQuery`.
 */
export function setQuery<Data>(key: QueryKey, data: Data, merge: Merge<Data> = takeIncoming): void {
  const hash = hashQueryKey(key);
  const incoming = lastKnownPatch ? replayPatches(hash, data, lastKnownPatch) : data;
  if (!lastKnownPatch) logPatch<Data>(hash, (other) => merge(other, data));
  const cached = getQuery(hash)?.state.data as Data | undefined;
  const merged = cached === undefined ? incoming : merge(cached, incoming);
  if (merged !== cached || merged === incoming) queryClient().setQueryData<Data>(key, merged);
}

/**
 * For a query function that caches records under other keys than its own, as a list does. Each record that `write`
 * sets (synchronously) gets the changes that it has received since the request was sent.
 */
export async function cacheResponse<Response, Result>(
  request: Promise<Response>,
  write: (response: Response) => Result,
): Promise<Result> {
  const newestPatch = getNewestPatch();
  const response = await request;
  lastKnownPatch = newestPatch;
  try {
    return write(response);
  } finally {
    lastKnownPatch = undefined;
  }
}
