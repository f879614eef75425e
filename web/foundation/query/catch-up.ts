import type { Query, QueryKey } from "@tanstack/react-query";
import { difference } from "es-toolkit";
import { isFinal } from "../http/api-error";
import { retryUntilDone } from "../http/retry-until-done";
import { queryClient } from "./query-client.instance";
import { findQuery, markStale, refresh } from "./single-query";

/** A query that can be fetched without being on screen. What `createListQuery` returns is one. */
interface Loadable {
  key: QueryKey;
  ensure: () => Promise<unknown>;
  /** The ids on a complete list. */
  read?: () => readonly string[] | undefined;
}

/** Cached data that pushes keep current, and that therefore can't be trusted after a time without a connection. */
export interface PushedResource {
  /** The start of the keys of all its queries. */
  prefix: QueryKey;
  /** Lists that bring its records or that are read outside components: once cached, they are always refetched. */
  lists?: Loadable[];
  /** Leaves out the queries under the prefix that fail this test. */
  isWanted?: (key: QueryKey) => boolean;
  /** Called with each id that a list has lost. Does what the missed push about it would have done. */
  forget?: (id: string) => unknown;
}

/** The screen that observes a query shows its refusal, so that is no failure of the catch-up. */
function ignoreRefusal(error: unknown): void {
  if (!isFinal(error)) throw error;
}

async function refetchIfStale(query: Query, load?: Loadable["ensure"]): Promise<void> {
  if (!query.state.isInvalidated) return;
  if (query.isActive()) return refresh(query).catch(ignoreRefusal);
  await load?.();
  // The first call may have joined a request from before the outage.
  if (query.state.isInvalidated) await load?.();
}

/**
 * Invalidates a resource and refetches what is on screen of it, repeating each failed request with back-off. Lists go
 * first (paged ones without being named), so that only records which they didn't bring are fetched one by one.
 */
export async function catchUpOn(
  { prefix, lists = [], isWanted, forget }: PushedResource,
  signal: AbortSignal,
): Promise<void> {
  if (signal.aborted) return;
  const earlierIds = lists.map(({ read }) => read?.() ?? []);
  const loaders = new Map(lists.map(({ key, ensure }) => [findQuery(key), ensure]));
  const matches = queryClient()
    .getQueryCache()
    .findAll({ queryKey: prefix, predicate: isWanted && (({ queryKey }) => isWanted(queryKey)) });
  const queries = [...new Set([...loaders.keys(), ...matches])].filter((query) => query !== undefined);
  for (const query of queries) markStale(query);

  const isList = (query: Query) => loaders.has(query) || query.queryType === "infinite";
  const refetch = (query: Query) => retryUntilDone(() => refetchIfStale(query, loaders.get(query)), signal);
  await Promise.all(queries.filter(isList).map(refetch));
  const lostIds = lists.flatMap(({ read }, at) => difference(earlierIds[at] ?? [], read?.() ?? earlierIds[at] ?? []));
  for (const id of lostIds) forget?.(id);
  await Promise.all(queries.filter((query) => !isList(query) && query.isActive()).map(refetch));
}

/** For a socket: call `start` on every log-in and `stop` at the end. A new catch-up replaces one that is retrying. */
export function createCatchUp(run: (signal: AbortSignal) => Promise<unknown>) {
  let current: AbortController | undefined;
  const stop = (): void => current?.abort();
  return {
    start(): void {
      stop();
      current = new AbortController();
      void run(current.signal);
    },
    stop,
  };
}
