import { mapValues } from "es-toolkit";
import { useEffect, useRef, useState } from "react";
import { useLocation } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { followViewFilters } from "@/services/fernholt/views/views.update";
import { parseTicketFilters, ticketViewFilterKeys, toViewFilters } from "../filters/parse-ticket-filters";
import { toSearchParamChanges } from "../filters/write-ticket-filters";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "./use-ticket-view";

/** The silo isn't in the URL. */
const withoutSilo = (filters: TicketFilters) => toViewFilters({ ...filters, silo: undefined });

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

  // A teammate may change the view while its list is open.
  const followed = useRef(view);
  useEffect(() => {
    const before = followed.current;
    followed.current = view;
    if (!view || before?.ID !== view.ID || before.filters === view.filters) return;
    writeParams((params) => {
      const onScreen = toViewFilters(parseTicketFilters(params));
      const filters = followViewFilters(withoutSilo(before.filters), onScreen, withoutSilo(view.filters));
      return toSearchParamChanges({ ...mapValues(onScreen, () => undefined), ...filters });
    });
  }, [view, writeParams]);

  useEffect(() => {
    if (isError) navigateToTicketList(TicketViewType.All, { replace: true });
  }, [isError, navigateToTicketList]);

  return isReady;
}
