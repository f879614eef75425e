/*
 * Decides what a view's address shows. A ticket ID under the table layout redirects to the
 * ticket's own page; otherwise the list is prepared with its filters and drawn as columns or as a
 * table.
 */
import { getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import { useSubscribeToUndeliveredTicketsCounter } from "@/services/fernholt/views/view-counters";
import { useEnsureDefaultTicketsFiltersSearchParams } from "../filters/use-ensure-default-tickets-filters-search-params";
import { TicketRedirect } from "../navigation/TicketRedirect";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketLayout } from "../navigation/use-ticket-layout";
import { TicketTableLayout } from "../table/TicketTableLayout";
import { useCustomViewFilters } from "../views/use-custom-view-filters";
import { TicketColumnLayout } from "./TicketColumnLayout";
import { TicketLayoutSkeleton } from "./TicketLayoutSkeleton";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";

/**
 * Kept apart from the route so that the counter subscription and the default filters don't start
 * during a redirect.
 */
function TicketList({ isColumnLayout }: { isColumnLayout: boolean }) {
  useSubscribeToUndeliveredTicketsCounter();
  useEnsureDefaultTicketsFiltersSearchParams();
  const isViewReady = useCustomViewFilters();
  // The layouts mount only when the view's filters are ready, so the list hooks inside them don't
  // run before that.
  if (!isViewReady) return <TicketLayoutSkeleton />;
  return isColumnLayout ? <TicketColumnLayout /> : <TicketTableLayout />;
}

/** The list of a view, in the agent's layout. The table has no room for a ticket, which opens on its own page. */
export default function TicketViewRoute() {
  const { isColumnLayout } = useTicketLayout();
  const ticketID = useOpenTicketId();
  if (ticketID && !isColumnLayout) return <TicketRedirect to={getTicketDetailsPath(ticketID)} />;
  return <TicketList isColumnLayout={isColumnLayout} />;
}
