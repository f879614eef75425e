import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { defaultTicketSorting } from "../../tickets/filters/ticket-filter-keys";
import { writeFiltersToSearchParams } from "../../tickets/filters/write-ticket-filters";

/** A system view opens with the filters that it last had in this tab; a custom view with its own. */
export function useTicketViewLink(viewId: string, filters: TicketFilters = {}): string {
  const lastQuery = useInboxTicketsStore((state) => state.viewSessionState[viewId]?.filters);
  const sorting = useInboxTicketsStore((state) => state.ticketViewSorting[viewId] ?? defaultTicketSorting);
  if (lastQuery === undefined) {
    return getTicketListPath(viewId, writeFiltersToSearchParams(filters, new URLSearchParams()));
  }
  const params = new URLSearchParams(lastQuery);
  if (!params.has("sortBy")) params.set("sortBy", sorting.sortBy);
  if (!params.has("order")) params.set("order", sorting.order);
  return getTicketListPath(viewId, params);
}
