/*
 * Registers the queued customers report as a route with team and keyword filters and date
 * comparison, and begins loading its figures ahead of the body.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { KeywordFilter } from "@/design-system/keyword-filter/KeywordFilter";
import { queuedVisitorsQuery } from "@/services/reports/queued-visitors.get";
import { useQueuedVisitorsFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { buildHeatMapQuery } from "../../query/heat-map-query";
import { ReportName } from "../../report-names";
import { QueuedCustomersReport } from "./QueuedCustomersReport";
import { buildQueueQueries } from "./queue-figures";

const route = createReportRoute({
  name: ReportName.QueuedCustomers,
  title: "Queued customers",
  description: "See how many customers wait for a chat, and how long.",
  useFilters: useQueuedVisitorsFilters,
  availableFilters: [GroupFilter, KeywordFilter],
  distributionSwitch: "untracked",
  dateCompareEnabled: true,
  // Uses the same two builders as the report, with the same filters and time zone, so the
  // prefetched queries are the ones it will ask for.
  prefetch: ({ filters, timezone }) => {
    // The series and the heatmap are prefetched in separate calls, mirroring the report's two
    // hooks. Neither promise is awaited, so a slow query doesn't delay this function's return.
    void queuedVisitorsQuery.prefetch(buildQueueQueries(filters, timezone));
    void queuedVisitorsQuery.prefetch([buildHeatMapQuery(filters, timezone)]);
  },
  Body: QueuedCustomersReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
