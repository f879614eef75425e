import { useSubscribeToUndeliveredTicketsCounter } from "@/services/fernholt/views/view-counters";
import { useEnsureDefaultTicketsFiltersSearchParams } from "../filters/use-ensure-default-tickets-filters-search-params";
import { useCustomViewFilters } from "../views/use-custom-view-filters";
import { TicketColumnLayout } from "./TicketColumnLayout";
import { TicketLayoutSkeleton } from "./TicketLayoutSkeleton";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";

/** The list of a view, in the agent's layout. */
export default function TicketViewRoute() {
  useSubscribeToUndeliveredTicketsCounter();
  useEnsureDefaultTicketsFiltersSearchParams();
  const isViewReady = useCustomViewFilters();
  return isViewReady ? <TicketColumnLayout /> : <TicketLayoutSkeleton />;
}
