/*
 * Sets up the route of the activity report and exports its parts one by one. The prefetch and the
 * page's own query both get their input from `buildActivityQueries`, which ties the two together.
 */
import { Permission } from "@/services/permissions/permissions";
import { teammateActivityQuery } from "@/services/reports/teammate-reports.get";
import { useTeammateActivityFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { STAFF_FILTERS } from "../staff-queries";
import { RefreshControl } from "./RefreshControl";
import { TeammateActivityReport } from "./TeammateActivityReport";
import { buildActivityQueries } from "./use-teammate-activity-data";

const route = createReportRoute({
  name: ReportName.TeammateActivity,
  title: "Teammate activity",
  description: "See when your teammates were accepting chats.",
  permission: Permission.AccessTeammateReports,
  useFilters: useTeammateActivityFilters,
  availableFilters: STAFF_FILTERS,
  actions: <RefreshControl />,
  // Keep this on the same function as `useActivityQuery`. If the two built different queries, the
  // page would ask for something other than what was prefetched.
  prefetch: ({ filters, timezone }) => teammateActivityQuery.prefetch(buildActivityQueries(filters, timezone)),
  Body: TeammateActivityReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
