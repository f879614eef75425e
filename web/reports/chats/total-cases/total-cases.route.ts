/*
 * Declares the total cases report as a route, with its texts, teammate filter, prefetch and body.
 * createReportRoute combines them, and the exports hand its parts to the router.
 */
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { CaseTeammateDirectory } from "../../directories/ReportDirectories";
import { useTotalCasesFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { TotalCasesReport } from "./TotalCasesReport";
import { prefetchTotalCases } from "./use-total-cases-data";

const route = createReportRoute({
  name: ReportName.TotalCases,
  title: "Total cases",
  description: "See how many chats and tickets you had, and when.",
  useFilters: useTotalCasesFilters,
  directory: CaseTeammateDirectory,
  availableFilters: [TeammateFilter],
  distributionSwitch: "daily-hourly-switched",
  // Only the filters and the time zone are passed on; prefetchTotalCases decides for itself
  // whether the queries can be built yet.
  prefetch: ({ filters, timezone }) => prefetchTotalCases(filters, timezone),
  Body: TotalCasesReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
