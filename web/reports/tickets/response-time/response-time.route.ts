/*
 * Declares the ticket response time route, with the same filters hook as the report body.
 */
import { useTicketsFirstResponseTimeFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { ResponseTimeReport } from "./ResponseTimeReport";
import { responseTimeData } from "./response-time-figures";

/**
 * Only the function is taken from responseTimeData here, so the prefetch has to work without that
 * object as its `this`.
 */
const route = createTicketReportRoute({
  name: ReportName.TicketsFirstResponseTime,
  title: "Ticket response time",
  description: "See how long tickets wait for their first reply.",
  useFilters: useTicketsFirstResponseTimeFilters,
  prefetch: responseTimeData.prefetch,
  Body: ResponseTimeReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
