import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useLocation, useNavigation } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";

const DEBOUNCE_TIME = 300;

/**
 * Binds the search input to the URL's `query`. A link can bring a phrase in `initial-query`, and ask for the focus
 * with `focus`.
 */
export function useTicketSearch() {
  const location = useLocation();
  const params = new URLSearchParams(location.search);
  const query = params.get("query") ?? "";
  const initialQuery = params.get("initial-query");
  const wantsFocus = params.has("focus");
  const writeParams = useSearchParamsWriter();
  const isIdle = useNavigation().state === "idle";
  const inputRef = useRef<HTMLInputElement>(null);
  const [search, setText] = useState(initialQuery ?? query);
  const isTyped = useRef(false);
  const lastWritten = useRef(query);

  useEffect(() => {
    // The echo of our own write must not overwrite what has been typed since.
    if (query !== lastWritten.current) setText(query);
    lastWritten.current = query;
  }, [query]);

  useEffect(() => {
    if (initialQuery === null && !wantsFocus) return;
    if (initialQuery !== null) setText(initialQuery);
    if (wantsFocus) inputRef.current?.focus();
    // The phrase moves to `query` in the same write: the input may remount before a debounced one.
    const phrase = initialQuery === null ? {} : { query: initialQuery, page: null };
    if (isIdle) writeParams({ ...phrase, "initial-query": null, focus: null });
  }, [initialQuery, wantsFocus, isIdle, writeParams]);

  const write = useEffectEvent(() => {
    if (isTyped.current && search.trim() && !location.pathname.includes("/tickets/search/")) {
      track().ticketsSearched({ path: location.pathname });
    }
    isTyped.current = false;
    lastWritten.current = search;
    writeParams({ query: search, page: null }, { push: true });
  });

  useEffect(() => {
    // A write is dropped while a ticket is being opened, so it waits for that to end.
    if (search === query || !isIdle) return;
    const timer = setTimeout(() => write(), DEBOUNCE_TIME);
    return () => clearTimeout(timer);
  }, [search, query, isIdle]);

  function setSearch(text: string): void {
    isTyped.current = true;
    setText(text);
  }

  return { search, setSearch, inputRef };
}
