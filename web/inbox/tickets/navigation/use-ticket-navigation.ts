import { useMemo } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import * as paths from "@/foundation/paths/ticket-paths";
import { useLatest } from "@/foundation/react/use-latest";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { writeFiltersToSearchParams } from "../filters/write-ticket-filters";

interface PathOptions {
  /** Keeps the current filters, sorting and search. */
  preserveParams?: boolean;
  /** Takes the place of the current search parameters. */
  params?: URLSearchParams;
}

interface ListOptions extends PathOptions {
  filters?: TicketFilters;
  /** The search results of the view, which only the table layout has. */
  searchRoute?: boolean;
}

interface DetailsOptions extends PathOptions {
  /** The list beside the ticket in the column layout; the current view by default. */
  view?: string;
}

interface NavigationOptions {
  replace?: boolean;
  /** Where the ticket was opened from. It travels in the location state. */
  viewSource?: string;
}

const isColumnLayout = () => useInboxTicketsStore.getState().ticketLayout === TicketLayout.Column;

/** Paths and navigations in the form of the agent's layout. The functions are stable. */
export function useTicketNavigation() {
  const { view = TicketViewType.All } = useParams();
  const current = useLatest({ view, search: useLocation().search, navigate: useNavigate() });

  return useMemo(() => {
    const getParams = ({ params, preserveParams }: PathOptions) =>
      new URLSearchParams(params ?? (preserveParams ? current.current.search : ""));

    function getTicketListPath(view: string, { filters, searchRoute, ...options }: ListOptions = {}): string {
      const params = writeFiltersToSearchParams(filters ?? {}, getParams(options));
      return searchRoute && !isColumnLayout()
        ? paths.getTicketSearchPath(view, params)
        : paths.getTicketListPath(view, params);
    }

    function getTicketDetailsPath(id: string, { view = current.current.view, ...options }: DetailsOptions = {}) {
      const params = getParams(options);
      return isColumnLayout() ? paths.getTicketPanePath(view, id, params) : paths.getTicketDetailsPath(id, params);
    }

    function go(path: string, { replace, viewSource }: NavigationOptions): void {
      void current.current.navigate(path, { replace, state: viewSource ? { viewSource } : undefined });
    }

    return {
      getTicketListPath,
      getTicketDetailsPath,
      navigateToTicketList: (view: string, options: ListOptions & NavigationOptions = {}) =>
        go(getTicketListPath(view, options), options),
      navigateToTicketDetails: (id: string, options: DetailsOptions & NavigationOptions = {}) =>
        go(getTicketDetailsPath(id, options), options),
      /** Shows the current list in the other layout. */
      switchToLayout(layout: TicketLayout): void {
        const store = useInboxTicketsStore.getState();
        if (store.ticketLayout === layout) return;
        const params = getParams({ preserveParams: true });
        params.delete("page");
        store.setTicketLayout(layout);
        go(paths.getTicketListPath(current.current.view, params), { replace: true });
      },
    };
  }, [current]);
}
