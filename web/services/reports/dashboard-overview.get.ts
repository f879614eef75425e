/*
 * Loads the figures of several date ranges in one call and caches them by the whole request, so
 * another range, metric list, distribution or time zone gets an entry of its own.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import type { DashboardRequest, DashboardResult } from "./reports.types";
import { REPORT_FRESHNESS, REPORTS_API } from "./reports-api.constants";

const getDashboard = createReportCall<DashboardRequest, DashboardResult>("data/dashboard");

/** The key figures for several periods. */
export const dashboardOverviewQuery = createEntityQuery<DashboardResult, DashboardRequest>({
  getKey: (request) => [REPORTS_API, "dashboard-overview", request],
  fetch: (request) => unwrap(getDashboard(request)),
  freshness: REPORT_FRESHNESS,
});
