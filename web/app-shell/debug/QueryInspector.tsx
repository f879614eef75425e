/*
 * Draws a panel that lists the cached queries, filters them by text and shows the data or error of
 * an opened one. The cache's events pass through a frame batch into a fresh array, which makes the
 * panel render again. The subscription lives as long as the panel is open.
 */
import type { Query } from "@tanstack/react-query";
import { useCallback, useRef, useState, useSyncExternalStore } from "react";
import { Button } from "@/design-system/button/Button";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { Text } from "@/design-system/text/Text";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import { countOf } from "@/foundation/format/numbers";
import { queryClient } from "@/foundation/query/query-client.instance";
import styles from "./QueryInspector.module.css";

const LONGEST_LIST = 200;

/** The cached queries, read again once a frame while the cache changes. */
function useQueries(): Query[] {
  const cache = queryClient().getQueryCache();
  // The snapshot is kept in a ref because useSyncExternalStore needs the same value until
  // something changes. Building an array on every read would make it render endlessly.
  const queries = useRef(cache.getAll());
  const subscribe = useCallback(
    (onChange: () => void) => {
      const batch = createFrameBatch(() => {
        // A new array is needed even if it holds the same queries, because a changed state inside
        // a query wouldn't be noticed otherwise.
        queries.current = [...cache.getAll()];
        onChange();
      });
      const unsubscribe = cache.subscribe(batch.request);
      // Catch changes made between the render and this subscription.
      batch.request();
      // Unsubscribes first, so that no event can request another frame after the pending one is
      // cancelled.
      return () => {
        unsubscribe();
        batch.cancel();
      };
    },
    [cache],
  );
  return useSyncExternalStore(subscribe, () => queries.current);
}

function QueryEntry({ query }: { query: Query }) {
  // The data is serialized while the entry is open, which spares the closed ones the cost of large
  // results.
  const [isOpen, setIsOpen] = useState(false);
  // An error takes the place of the data. Its message is copied out because JSON.stringify skips
  // the message of an Error object.
  const { status, fetchStatus, data, error } = query.state;
  return (
    <li>
      <details onToggle={(event) => setIsOpen(event.currentTarget.open)}>
        <summary>
          <Text as="span" size="sm">
            {`${query.queryKey.map((part) => (typeof part === "string" ? part : JSON.stringify(part))).join(" / ")} `}
            <strong>{fetchStatus === "fetching" ? "fetching" : status}</strong>
            {` · ${query.getObserversCount()}`}
          </Text>
        </summary>
        {isOpen && <pre>{JSON.stringify(error ? { message: error.message } : data, null, 2)}</pre>}
      </details>
    </li>
  );
}

function QueryPanel() {
  const [text, setText] = useState("");
  const wanted = text.toLowerCase();
  // Empty text matches every query. The count covers all matches while the list stops at the
  // limit, so 350 matches show "350 queries" above 200 entries.
  const found = useQueries().filter(({ queryHash }) => queryHash.toLowerCase().includes(wanted));
  return (
    <section className={styles.panel} aria-label="Query inspector">
      <SearchInput size="sm" value={text} onChange={setText} ariaLabel="Search queries" placeholder="Search queries" />
      <Text as="div" size="sm">
        {countOf(found.length, "query", "queries")}
      </Text>
      <ul className={styles.list}>
        {found.slice(0, LONGEST_LIST).map((query) => (
          <QueryEntry key={query.queryHash} query={query} />
        ))}
      </ul>
    </section>
  );
}

/** Shows what the cache of server data holds, over whatever screen is open. */
export function QueryInspector() {
  // Closing unmounts the panel, which ends its cache subscription and forgets the search text.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <aside className={styles.inspector}>
      {isOpen && <QueryPanel />}
      <Button size="sm" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
        Queries
      </Button>
    </aside>
  );
}
