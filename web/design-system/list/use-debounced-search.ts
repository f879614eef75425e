import { useEffect, useRef, useState } from "react";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";

const SEARCH_DELAY = 300;

/**
 * The text of a search box whose query is kept elsewhere, such as in the URL. `onSearch` follows once typing pauses, and
 * at once when the box is emptied. A query changed from outside replaces the text.
 */
export function useDebouncedSearch(query: string, onSearch: (query: string) => void, delay = SEARCH_DELAY) {
  const [text, setText] = useState(query);
  const lastQuery = useRef(query);
  const search = useDebouncedCallback((next: string) => {
    if (next === lastQuery.current) return;
    lastQuery.current = next;
    onSearch(next);
  }, delay);

  useEffect(() => {
    // The echo of our own search must not overwrite what has been typed since.
    if (query === lastQuery.current) return;
    lastQuery.current = query;
    search.cancel();
    setText(query);
  }, [query, search]);

  function onChange(next: string) {
    setText(next);
    search(next.trim());
    if (!next) search.flush();
  }

  return { value: text, onChange };
}
