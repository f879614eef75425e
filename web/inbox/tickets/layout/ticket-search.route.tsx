import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { TicketRedirect } from "../navigation/TicketRedirect";
import { useTicketView } from "../views/use-ticket-view";

export { TicketsRouteErrorBoundary as ErrorBoundary } from "../errors/TicketsBoundary";

/** The column layout searches within its list, so a search link leads there. */
export default function TicketSearchRoute() {
  const { viewParam } = useTicketView();
  return <TicketRedirect to={getTicketListPath(viewParam)} />;
}
