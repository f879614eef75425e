import type { QueryCache, QueryKey } from "@tanstack/react-query";

/** A key in which null stands for any value. */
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
 * Tells listeners of changed entries. Thousands of list rows may listen, so there is one subscription to the
 * cache, and a change is compared with the patterns of its own service alone.
 */
function createCacheChanges(cache: QueryCache) {
  const groups = new Map<unknown, Set<Listener>>();
  let count = 0;

  cache.subscribe((event) => {
    if (event.type !== "added" && event.type !== "removed" && event.type !== "updated") return;
    if (event.query.state.status === "pending") return;
    if (event.type === "updated" && event.action.type === "error") return;
    count++;
    const key: QueryKey = event.query.queryKey;
    for (const group of [groups.get(key[0]), groups.get(ANY_SERVICE)]) {
      for (const listener of [...(group ?? [])]) if (matches(listener.pattern, key)) listener.onChange();
    }
  });

  return {
    /** How often anything has changed: what a component has drawn is current while this stays the same. */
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
