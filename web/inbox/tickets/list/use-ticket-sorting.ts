/*
 * Merges the default sorting with the filters to get the one in effect, and offers a setter that
 * changes the direction but keeps the field.
 */
import { useLocation } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import type { TicketSorting } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { defaultTicketSorting } from "../filters/ticket-filter-keys";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useTicketView } from "../views/use-ticket-view";

/** The list's sorting. A change goes into the URL and is remembered for the view. */
export function useTicketSorting() {
  const { pathname } = useLocation();
  const { viewParam, isCustomView } = useTicketView();
  const { filters, setFilter } = useTicketFilters();
  // Filters win; a key they lack comes from the defaults.
  const { sortBy, order } = { ...defaultTicketSorting, ...filters };

  // Writes the unchanged field too, so the filters hold the whole pair even if it came from the
  // defaults. Both writes skip the filters' analytics, because one event below reports the old and
  // new sorting together.
  function setOrder(nextOrder: TicketSorting["order"]): void {
    setFilter("sortBy", sortBy, undefined, { skipAnalytics: true });
    setFilter("order", nextOrder, undefined, { skipAnalytics: true });
    useInboxTicketsStore.getState().setTicketViewSorting(viewParam, { sortBy, order: nextOrder });
    track().ticketsSortingChanged({
      is_custom_view: isCustomView,
      path: pathname,
      sorting_from_field: sortBy,
      sorting_from_order: order,
      sorting_to_field: sortBy,
      sorting_to_order: nextOrder,
    });
  }
  return { sorting: { sortBy, order }, setOrder };
}
