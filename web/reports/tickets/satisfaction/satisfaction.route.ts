/*
 * Sets up the page of the satisfaction report by handing its texts, filters, prefetch and body to
 * the shared route factory. The exports below pass on what the factory returns, one by one, as a
 * route module needs them.
 */
import { useTicketsSatisfactionFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { createTicketReportRoute } from "../create-ticket-report-route";
import { SatisfactionReport } from "./SatisfactionReport";
import { satisfactionData } from "./satisfaction-figures";

const route = createTicketReportRoute({
  name: ReportName.TicketsSatisfaction,
  title: "Ticket satisfaction",
  description: "See how customers rate your ticket responses.",
  useFilters: useTicketsSatisfactionFilters,
  prefetch: satisfactionData.prefetch,
  Body: SatisfactionReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
