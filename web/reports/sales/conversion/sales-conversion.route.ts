/*
 * Defines the sales conversion page and prefetches the query its body reads.
 */
import { salesConversionQuery } from "@/services/reports/sales-conversion.get";
import { useSalesConversionFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { buildRangeQueries } from "../../query/chat-report-queries";
import { ReportName } from "../../report-names";
import { SalesConversionReport } from "./SalesConversionReport";

const route = createReportRoute({
  name: ReportName.SalesConversion,
  title: "Sales conversion",
  description: "Compare how often visits with and without a chat end in a sale.",
  useFilters: useSalesConversionFilters,
  errorKind: "generic",
  // Takes the filters and timezone from the route's context, while the body reads them through
  // hooks. Both pass them to buildRangeQueries, which keeps the two requests alike.
  prefetch: ({ filters, timezone }) => salesConversionQuery.prefetch(buildRangeQueries(filters, timezone)),
  Body: SalesConversionReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
