/*
 * Serves search addresses: the table layout shows the results here, while the column layout
 * redirects to the list of the same view.
 */
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { useEnsureDefaultTicketsFiltersSearchParams } from "../filters/use-ensure-default-tickets-filters-search-params";
import { TicketRedirect } from "../navigation/TicketRedirect";
import { useTicketLayout } from "../navigation/use-ticket-layout";
import { TicketTableLayout } from "../table/TicketTableLayout";
import { useTicketView } from "../views/use-ticket-view";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";

/**
 * A component of its own, so that the default filters are written only when the table is shown and
 * not while the route is redirecting.
 */
function SearchResults() {
  useEnsureDefaultTicketsFiltersSearchParams();
  return <TicketTableLayout />;
}

/** The column layout searches within its list, so there a search link leads to the list. */
export default function TicketSearchRoute() {
  const { viewParam } = useTicketView();
  const { isColumnLayout } = useTicketLayout();
  return isColumnLayout ? <TicketRedirect to={getTicketListPath(viewParam)} /> : <SearchResults />;
}
