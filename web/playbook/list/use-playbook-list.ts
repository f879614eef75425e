/*
 * Reads the list's state from the URL and writes changes back to it, with no copy in React state
 * that could drift from the address.
 */
import { useMemo } from "react";
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { NO_FILTERS, type PlaybookFilters, readPlaybookFilters, toFilterParams } from "./filters/playbook-filters";
import { readSort } from "./filters/playbook-sort";

/** The list's filters and sort, which the URL holds. */
export function usePlaybookList() {
  const [searchParams] = useSearchParams();
  const write = useSearchParamsWriter();
  // Keeps the same object until the search params change, so it can serve as a dependency of other
  // hooks.
  const filters = useMemo(() => readPlaybookFilters(searchParams), [searchParams]);
  return {
    filters,
    sort: readSort(searchParams),
    updateFilters: (changes: Partial<PlaybookFilters>) => write(toFilterParams(changes)),
    clearFilters: () => write(toFilterParams(NO_FILTERS)),
  };
}
