/*
 * Connects the search box and the filter chips to the URL, and shows the results it is given in
 * `ArchiveList`. The search text goes from the input through a debounce to the `query` parameter,
 * while the filters go through their shared context. The list's clear button resets both.
 */
import { useEffect, useRef } from "react";
import { useLocation, useSearchParams } from "react-router";
import { useDebouncedSearch } from "@/design-system/list/use-debounced-search";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { track } from "@/services/analytics/analytics.instance";
import { ArchiveFilterChips } from "../chips/ArchiveFilterChips";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { ArchiveViewModals } from "../views/ArchiveViewModals";
import { ArchiveList } from "./ArchiveList";
import styles from "./ArchiveList.module.css";
import { ArchiveListHeader } from "./ArchiveListHeader";
import { type ArchiveSearchResults, useArchiveQuery } from "./use-archive-search-results";

/** The list column: title, search box, filter chips and the chats that they find. */
export function ArchiveListContainer({ results }: { results: ArchiveSearchResults }) {
  const { clearFilters } = useArchiveFilters();
  const { pathname } = useLocation();
  const write = useSearchParamsWriter();
  const search = useDebouncedSearch(useArchiveQuery(), (query) => {
    write({ query });
    // Emptying the box is written to the URL too, but isn't tracked as a search.
    if (query) track().archiveSearched({ path: pathname });
  });

  const input = useRef<HTMLInputElement>(null);
  const wantsFocus = useSearchParams()[0].has("focus");
  // `focus` in the URL is a one-time request. It is removed once served, so that a later link with
  // it can move the focus again.
  useEffect(() => {
    if (!wantsFocus) return;
    input.current?.focus();
    write({ focus: null });
  }, [wantsFocus, write]);

  // Filters and search text are kept separately, so each needs its own reset.
  function clearAll(): void {
    clearFilters();
    search.onChange("");
    // The button that asked for this is about to disappear.
    input.current?.focus();
  }

  return (
    <>
      <ArchiveListHeader />
      <div className={styles.search}>
        <SearchInput
          ref={input}
          size="sm"
          showClearIcon
          placeholder="Search chats"
          ariaLabel="Search chats"
          {...search}
        />
        <ArchiveFilterChips />
      </div>
      <ArchiveList results={results} onClear={clearAll} />
      <ArchiveViewModals />
    </>
  );
}
