/*
 * Declares the new tickets route, with the same filters hook as the report and a prefetch that
 * starts both the chart's query and the heat map's.
 */
import { useNewTicketsFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { NewTicketsReport } from "./NewTicketsReport";
import { prefetchNewTickets } from "./new-tickets-figures";

const route = createTicketReportRoute({
  name: ReportName.NewTickets,
  title: "New tickets",
  description: "See how many tickets you got, when and from where.",
  useFilters: useNewTicketsFilters,
  prefetch: prefetchNewTickets,
  Body: NewTicketsReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
