/*
 * Declares the ticket resolution time route, with the same filters hook as the report body.
 */
import { useTicketsResolutionTimeFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { ResolutionTimeReport } from "./ResolutionTimeReport";
import { resolutionTimeData } from "./resolution-time-figures";

/**
 * The prefetch is handed over apart from its object, so it must not rely on `this` being
 * resolutionTimeData.
 */
const route = createTicketReportRoute({
  name: ReportName.TicketsResolutionTime,
  title: "Ticket resolution time",
  description: "See how long it takes to solve a ticket.",
  useFilters: useTicketsResolutionTimeFilters,
  prefetch: resolutionTimeData.prefetch,
  Body: ResolutionTimeReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
