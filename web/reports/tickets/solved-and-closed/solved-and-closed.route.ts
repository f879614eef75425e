/*
 * Sets up the page of the resolved tickets by handing its texts, filters, prefetch and body to the
 * shared route factory. The loader and the page read through the same `solvedAndClosedData`, so
 * they build the same queries.
 */
import { useSolvedAndClosedFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { SolvedAndClosedReport } from "./SolvedAndClosedReport";
import { solvedAndClosedData } from "./solved-and-closed-figures";

const route = createTicketReportRoute({
  name: ReportName.TicketsSolvedAndClosed,
  title: "Resolved tickets",
  description: "See how many tickets were solved and closed.",
  useFilters: useSolvedAndClosedFilters,
  prefetch: solvedAndClosedData.prefetch,
  Body: SolvedAndClosedReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
