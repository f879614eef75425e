/*
 * Builds the report's page by handing its filters hook, prefetch and body to the shared route
 * factory, then exports the parts of the resulting route.
 */
import { leadsConversionQuery } from "@/services/reports/leads-conversion.get";
import { useLeadsConversionFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { LeadsConversionReport } from "./LeadsConversionReport";
import { buildLeadsConversionQueries } from "./leads-figures";

const route = createReportRoute({
  name: ReportName.LeadsConversion,
  title: "Leads conversion from chats",
  description: "See how many of the visitors who chat become leads.",
  useFilters: useLeadsConversionFilters,
  // Uses the same query builder as the report body, so that the body finds the prefetched data
  // under its own key.
  prefetch: ({ filters, timezone }) => leadsConversionQuery.prefetch(buildLeadsConversionQueries(filters, timezone)),
  Body: LeadsConversionReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
