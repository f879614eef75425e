import { useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { ticketViewFilterKeys, toViewFilters } from "../filters/ticket-filter-keys";
import { toSearchParamChanges } from "../filters/write-ticket-filters";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "./use-ticket-view";

/**
 * Writes a custom view's saved filters into the URL when the view opens, unless the URL brings conditions of its own.
 * A view that can't be loaded gives way to All. Returns whether the list may load.
 */
export function useCustomViewFilters(): boolean {
  const { viewParam, view, isLoading, isError } = useTicketView();
  const { search } = useLocation();
  const writeParams = useSearchParamsWriter();
  const { navigateToTicketList } = useTicketNavigation();
  // Remembering the view lets the agent remove its last condition without it coming back.
  const [handledView, setHandledView] = useState<string>();

  const params = new URLSearchParams(search);
  const needsFilters =
    handledView !== viewParam &&
    view !== undefined &&
    Object.values(toSearchParamChanges(toViewFilters(view.filters))).some(Boolean) &&
    !ticketViewFilterKeys.some((key) => params.has(key));
  const isReady = !isLoading && !isError && !needsFilters;
  if (isReady && handledView !== viewParam) setHandledView(viewParam);

  useEffect(() => {
    if (needsFilters) writeParams(toSearchParamChanges(toViewFilters(view.filters)));
  }, [needsFilters, view, writeParams]);

  useEffect(() => {
    if (isError) navigateToTicketList(TicketViewType.All, { replace: true });
  }, [isError, navigateToTicketList]);

  return isReady;
}
