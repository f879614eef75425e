/*
 * Sets up the route of the performance report and exports its parts one by one. The prefetch
 * builds its queries as `TeammatePerformanceReport` does, from the filters and the time zone.
 */
import { Permission } from "@/services/permissions/permissions";
import { teammatePerformanceQuery } from "@/services/reports/teammate-reports.get";
import { useTeammatePerformanceFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { buildStaffQueries, STAFF_FILTERS } from "../staff-queries";
import { TeammatePerformanceReport } from "./TeammatePerformanceReport";

const route = createReportRoute({
  name: ReportName.TeammatePerformance,
  title: "Teammate performance",
  description: "Compare your teammates' chats, ratings and response times.",
  permission: Permission.AccessTeammateReports,
  useFilters: useTeammatePerformanceFilters,
  availableFilters: STAFF_FILTERS,
  dateCompareEnabled: true,
  tracksTimezone: false,
  // Passes on the comparison range's query as well, where the activity report drops it. The
  // arguments must match those in the report's body, or the page would ask for something that
  // wasn't prefetched.
  prefetch: ({ filters, timezone }) => teammatePerformanceQuery.prefetch(buildStaffQueries(filters, timezone)),
  Body: TeammatePerformanceReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
