import { type QueryKey, useQueryClient } from "@tanstack/react-query";
import { useCallback, useMemo, useRef, useSyncExternalStore } from "react";
import { getCacheChanges } from "./cache-changes";
import { readEntityData } from "./read-entity-data";

/** Builds an entity's key from its id; with null it returns the pattern that matches all such keys. */
export type KeyBuilder<Id = string> = (id: Id | null) => QueryKey;

const NO_DEPENDENCIES: readonly unknown[] = [];

/** Returns the previous array while the elements are equal, so that effects and memos don't rerun. */
export function useStableArray<T>(array: readonly T[]): readonly T[] {
  const last = useRef(array);
  if (array === last.current) return array;
  const isSame = array.length === last.current.length && array.every((element, at) => element === last.current[at]);
  if (!isSame) last.current = array;
  return last.current;
}

/** A counter that increments whenever an entity of this kind changes in the cache. */
export function useQueryCacheVersion<Id>(buildKey: KeyBuilder<Id>): number {
  const changes = getCacheChanges(useQueryClient().getQueryCache());
  const pattern = useStableArray(buildKey(null));
  const version = useRef(0);
  const countAtRender = useRef(0);
  countAtRender.current = changes.getCount();
  const subscribe = useCallback(
    (onChange: () => void) => {
      const advance = () => {
        version.current = version.current === Number.MAX_SAFE_INTEGER ? 0 : version.current + 1;
      };
      // Catch changes made between the render and this subscription.
      if (changes.getCount() !== countAtRender.current) advance();
      return changes.subscribe(pattern, () => {
        advance();
        onChange();
      });
    },
    [changes, pattern],
  );
  return useSyncExternalStore(
    subscribe,
    () => version.current,
    () => 0,
  );
}

/** The result of `read`, recomputed whenever an entity of this kind changes. */
export function useSyncedQueryData<Id, Snapshot>(buildKey: KeyBuilder<Id>, read: () => Snapshot): Snapshot {
  useQueryCacheVersion(buildKey);
  return read();
}

/**
 * The mapped data of each id; the mapper gets nothing for an id that isn't cached. Like all entity hooks it
 * recomputes when one of its functions changes, so a long list passes stable ones.
 */
export function useMappedEntities<Data, Result, Id = string>(
  ids: readonly Id[],
  buildKey: KeyBuilder<Id>,
  map: (data: Data | undefined, id: Id) => Result,
  dependencies: readonly unknown[] = NO_DEPENDENCIES,
): Result[] {
  const client = useQueryClient();
  const version = useQueryCacheVersion(buildKey);
  const stableIds = useStableArray(ids);
  const stableDependencies = useStableArray(dependencies);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the version represents the cached data; the caller adds dependencies.
  return useMemo(
    () => stableIds.map((id) => map(readEntityData<Data>(client, buildKey(id)), id)),
    [client, stableIds, buildKey, map, version, stableDependencies],
  );
}

const NO_IDS: readonly never[] = [];
const asIs = <Data>(data: Data | undefined) => data;

/** The cached entities of these ids, in their order. Ids that aren't cached are skipped. */
export function useCachedEntities<Data, Id = string>(ids: readonly Id[] | undefined, buildKey: KeyBuilder<Id>): Data[] {
  const entities = useMappedEntities(ids ?? NO_IDS, buildKey, asIs<Data>);
  // The version also advances, to be safe, when anything in the cache changes while the component mounts.
  return useStableArray(useMemo(() => entities.filter((entity) => entity !== undefined), [entities])) as Data[];
}

const toEntry = <Data, Id>(data: Data | undefined, id: Id) => ({ id, data });

/** @public */
export function useSortedEntityIds<Data, Id = string>(
  ids: readonly Id[],
  buildKey: KeyBuilder<Id>,
  compare: (a: Data | undefined, b: Data | undefined) => number,
  dependencies: readonly unknown[] = NO_DEPENDENCIES,
): Id[] {
  const entries = useMappedEntities(ids, buildKey, toEntry<Data, Id>);
  const stableDependencies = useStableArray(dependencies);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller adds dependencies.
  return useMemo(
    () => [...entries].sort((a, b) => compare(a.data, b.data)).map((entry) => entry.id),
    [entries, compare, stableDependencies],
  );
}

/** @public */
export function useGroupedEntityIds<Data, Group extends string, Id = string>(
  ids: readonly Id[],
  buildKey: KeyBuilder<Id>,
  getGroup: (data: Data) => Group,
  dependencies: readonly unknown[] = NO_DEPENDENCIES,
): Partial<Record<Group, Id[]>> {
  const groups = useMappedEntities<Data, Group | undefined, Id>(
    ids,
    buildKey,
    useCallback((data) => (data === undefined ? undefined : getGroup(data)), [getGroup]),
    dependencies,
  );
  const stableIds = useStableArray(ids);
  return useMemo(() => {
    const result: Partial<Record<Group, Id[]>> = {};
    groups.forEach((group, at) => {
      const id = stableIds[at];
      if (group === undefined || id === undefined) return;
      const members = result[group] ?? [];
      members.push(id);
      result[group] = members;
    });
    return result;
  }, [groups, stableIds]);
}

/** The ids whose data is cached and passes the test, in their order. */
export function useFilteredEntityIds<Data, Id = string>(
  ids: readonly Id[],
  buildKey: KeyBuilder<Id>,
  isWanted: (data: Data) => boolean,
  dependencies: readonly unknown[] = NO_DEPENDENCIES,
): readonly Id[] {
  const wanted = useMappedEntities<Data, boolean, Id>(
    ids,
    buildKey,
    useCallback((data) => data !== undefined && isWanted(data), [isWanted]),
    dependencies,
  );
  return useStableArray(ids.filter((_, at) => wanted[at]));
}

interface FetchState {
  isFetching: boolean;
}

/**
 * The results of the last key for which every query had finished: what to show while those of a new key load.
 * @public
 */
export function useLastCompleteResult<Key, Query extends FetchState>(
  key: Key,
  queries: readonly Query[],
): { lastResult: { key: Key; queries: readonly Query[] } | null; allQueriesFetched: boolean } {
  const last = useRef<{ key: Key; queries: readonly Query[] } | null>(null);
  const allQueriesFetched = queries.every((query) => !query.isFetching);
  if (allQueriesFetched && last.current?.key !== key) last.current = { key, queries };
  return { lastResult: last.current, allQueriesFetched };
}
