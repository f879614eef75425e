import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { track } from "@/services/analytics/analytics.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { defaultTicketSorting } from "../filters/ticket-filter-keys";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useTicketView } from "../views/use-ticket-view";

export function TicketColumnSortToggle({ disabled }: { disabled: boolean }) {
  const { pathname } = useLocation();
  const { viewParam, isCustomView } = useTicketView();
  const { filters, setFilter } = useTicketFilters();
  const { sortBy, order } = { ...defaultTicketSorting, ...filters };

  function toggle(): void {
    const nextOrder = order === "asc" ? "desc" : "asc";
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

  return (
    <Button
      kind="plain"
      size="xs"
      icon={order === "asc" ? ArrowUpward : ArrowDownward}
      iconPosition="right"
      disabled={disabled}
      data-testid="ticket-column-sort-button"
      onClick={toggle}
    >
      {order === "asc" ? "Oldest" : "Newest"}
    </Button>
  );
}
