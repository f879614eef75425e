import { useEffect } from "react";
import { useLocation } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { useTicketFilters } from "./use-ticket-filters";

/** Writes the sorting in effect into a URL that has none, so that a shared link shows the same list. */
export function useEnsureDefaultTicketsFiltersSearchParams(): void {
  const { sortBy, order } = useTicketFilters().filters;
  const location = useLocation();
  const writeParams = useSearchParamsWriter();
  useEffect(() => {
    if (new URLSearchParams(location.search).has("order")) return;
    writeParams((params) => (params.has("order") ? {} : { sortBy, order }));
  }, [location, sortBy, order, writeParams]);
}
