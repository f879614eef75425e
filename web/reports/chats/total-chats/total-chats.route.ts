/*
 * Declares the total chats report as a route, with its texts, chat filters, date comparison,
 * prefetch and body, and exports the parts that createReportRoute makes of them.
 */
import { CHAT_REPORT_FILTERS } from "../../filters/definitions/chat-report-filters";
import { useTotalChatsFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { TotalChatsReport } from "./TotalChatsReport";
import { prefetchTotalChats } from "./use-total-chats-report-data";

const route = createReportRoute({
  name: ReportName.TotalChats,
  title: "Total chats",
  description: "See how many chats you had, and when.",
  useFilters: useTotalChatsFilters,
  availableFilters: CHAT_REPORT_FILTERS,
  distributionSwitch: "daily-hourly-switched",
  dateCompareEnabled: true,
  // Passes no base filters, just as TotalChatsReport gives none to its data hook, so both build
  // the same queries.
  prefetch: ({ filters, timezone }) => prefetchTotalChats(filters, timezone),
  Body: TotalChatsReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
