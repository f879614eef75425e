/*
 * Declares the ticket handling time route. It uses the same filters hook as the report body, and a
 * prefetch function of its own, since the report runs a query beyond the split data.
 */
import { useHandlingTimeByStatusFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { HandlingTimeReport } from "./HandlingTimeReport";
import { prefetchHandlingTime } from "./handling-time-figures";

const route = createTicketReportRoute({
  name: ReportName.HandlingTimeByStatus,
  title: "Ticket handling time",
  description: "See how long tickets stay in each status.",
  useFilters: useHandlingTimeByStatusFilters,
  prefetch: prefetchHandlingTime,
  Body: HandlingTimeReport,
});

/**
 * The four exports are parts of one route object, built once when the module loads.
 */
export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
