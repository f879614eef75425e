import type { Query, QueryKey } from "@tanstack/react-query";
import { hashQueryKey, queryClient } from "./query-client.instance";
import { applyPatches, getRunningFetch, type Patch } from "./running-fetches";

/*
 * Pushes and responses overtake each other. Write to the cache with these functions rather than with `setQueryData`,
 * and a change survives every response that was requested before it.
 */

/** Patches by the hash of their query's key. */
type PatchLog = Map<string, Patch<unknown>[]>;

/** One log for each request of `cacheResponse` that is in flight. */
const openLogs = new Set<PatchLog>();
/** The log of the response that is being written right now. */
let responseLog: PatchLog | undefined;

const getQuery = (hash: string): Query | undefined => queryClient().getQueryCache().get(hash);

function logPatch<Data>(hash: string, typedPatch: Patch<Data>): void {
  const patch = typedPatch as Patch<unknown>;
  const query = getQuery(hash);
  if (query) getRunningFetch(query)?.patches.push(patch);
  for (const log of openLogs) {
    const patches = log.get(hash);
    if (patches) patches.push(patch);
    else log.set(hash, [patch]);
  }
}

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

const takeIncoming = <Data>(_: Data, incoming: Data) => incoming;

/**
 * Caches a whole record as the server sent it, which makes it fresh. Never pass a changed copy of cached data: that
 * is a job for `patchQuery`.
 */
export function setQuery<Data>(key: QueryKey, data: Data, merge: Merge<Data> = takeIncoming): void {
  const hash = hashQueryKey(key);
  const patches = (responseLog?.get(hash) ?? []) as Patch<Data>[];
  if (!responseLog) logPatch<Data>(hash, (other) => merge(other, data));
  const incoming = applyPatches(data, patches);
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
  const log: PatchLog = new Map();
  openLogs.add(log);
  try {
    const response = await request;
    responseLog = log;
    return write(response);
  } finally {
    responseLog = undefined;
    openLogs.delete(log);
  }
}
