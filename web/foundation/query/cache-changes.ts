import type { Query, QueryCache, QueryKey } from "@tanstack/react-query";

/** A query key in which null matches any value. */
export type KeyPattern = QueryKey;

interface Listener {
  pattern: KeyPattern;
  onChange: () => void;
}

const ANY_SERVICE = Symbol("any service");

function matches(pattern: KeyPattern, key: QueryKey): boolean {
  return pattern.length === key.length && pattern.every((element, at) => element === null || element === key[at]);
}

/**
 * Notifies listeners of changed cache entries. Thousands of rows may listen, so they share one cache subscription, and
 * a change is only matched against its own service's patterns.
 */
function createCacheChanges(cache: QueryCache) {
  const groups = new Map<unknown, Set<Listener>>();
  const known = new WeakMap<Query, unknown>();
  let count = 0;

  cache.subscribe(({ type, query }) => {
    if (type !== "added" && type !== "removed" && type !== "updated") return;
    // Most requests bring what is there already.
    const { data } = query.state;
    if (data === (type === "removed" ? undefined : known.get(query))) return;
    known.set(query, data);
    count++;
    const key: QueryKey = query.queryKey;
    for (const group of [groups.get(key[0]), groups.get(ANY_SERVICE)]) {
      for (const listener of [...(group ?? [])]) if (matches(listener.pattern, key)) listener.onChange();
    }
  });

  return {
    /** The total number of changes: rendered data is current while this stays the same. */
    getCount: () => count,
    subscribe(pattern: KeyPattern, onChange: () => void): () => void {
      const listener = { pattern, onChange };
      const service = pattern[0] ?? ANY_SERVICE;
      const group = groups.get(service) ?? new Set<Listener>();
      groups.set(service, group.add(listener));
      return () => {
        group.delete(listener);
        if (group.size === 0 && groups.get(service) === group) groups.delete(service);
      };
    },
  };
}

type CacheChanges = ReturnType<typeof createCacheChanges>;

const changesByCache = new WeakMap<QueryCache, CacheChanges>();

export function getCacheChanges(cache: QueryCache): CacheChanges {
  const changes = changesByCache.get(cache) ?? createCacheChanges(cache);
  changesByCache.set(cache, changes);
  return changes;
}

export function subscribeToCacheChanges(cache: QueryCache, pattern: KeyPattern, onChange: () => void): () => void {
  return getCacheChanges(cache).subscribe(pattern, onChange);
}
