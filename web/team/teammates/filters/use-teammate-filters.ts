import { useMemo } from "react";
import { useSearchParams } from "react-router";
import { type SearchParamChanges, useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { parseFilters, type TeammateFilterType } from "./teammate-filters";

const QUERY = "query";

const removeAll = (params: URLSearchParams) => Object.fromEntries([...params.keys()].map((name) => [name, null]));

/** The filters and the search of the teammates list, which live in the URL. */
export function useTeammateFilters() {
  const [params] = useSearchParams();
  const write = useSearchParamsWriter();
  const filters = useMemo(() => parseFilters(params), [params]);

  /** Writes all parameters anew, so that they are in a fixed order and those of other screens are dropped. */
  function change(changes: SearchParamChanges): void {
    let next: SearchParamChanges = {};
    write((current) => {
      next = { ...parseFilters(current), [QUERY]: current.get(QUERY), ...changes };
      return removeAll(current);
    });
    write(() => next);
  }

  return {
    filters,
    searchQuery: params.get(QUERY) ?? "",
    setSearchQuery: (query: string) => change({ [QUERY]: query }),
    setSelectedFilters: (type: TeammateFilterType, values: readonly string[]) => change({ [type]: values }),
    clearFilters: () => write(removeAll),
  };
}
