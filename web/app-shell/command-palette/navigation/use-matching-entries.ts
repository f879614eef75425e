import Fuse from "fuse.js";
import { useMemo } from "react";
import type { NavigationEntry } from "./navigation-entry";

const OPTIONS = { keys: ["keywords"], threshold: 0.3, includeScore: true };

/** The entries whose keywords resemble the query, best first. `entries` must be stable, since an index is built from them. */
export function useMatchingEntries(
  entries: NavigationEntry[],
  query: string,
  { ignoreLocation = true, isEnabled = true } = {},
): NavigationEntry[] {
  const index = useMemo(() => new Fuse(entries, { ...OPTIONS, ignoreLocation }), [entries, ignoreLocation]);
  return useMemo(
    () => (query && isEnabled ? index.search(query).map(({ item }) => item) : []),
    [index, query, isEnabled],
  );
}
