/*
 * Registers the chat response times report as a route. createReportRoute gets the texts, the
 * filters and the body, and the parts it returns are exported under the names that the router
 * looks for. The prefetch builds its queries with the same functions as the body, so that both ask
 * for the same data.
 */
import { firstResponseTimeQuery, responseTimeQuery } from "@/services/reports/chat-times.get";
import { getChatFiltersExcept } from "../../filters/definitions/chat-report-filters";
import { useChatResponseTimesFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { ChatResponseTimesReport } from "./ChatResponseTimesReport";
import { buildFirstResponseTimeQueries, buildResponseTimeQueries } from "./response-time-figures";

const route = createReportRoute({
  name: ReportName.ChatResponseTimes,
  title: "Chat response times",
  description: "See how fast your team replies in chats.",
  useFilters: useChatResponseTimesFilters,
  availableFilters: getChatFiltersExcept("assignment", "availability"),
  distributionSwitch: "filters-applied",
  dateCompareEnabled: true,
  prefetch: ({ filters, timezone }) => {
    // Neither prefetch is awaited: void drops the promises, so both requests start at once and the
    // callback returns without waiting.
    void responseTimeQuery.prefetch(buildResponseTimeQueries(filters, timezone));
    void firstResponseTimeQuery.prefetch(buildFirstResponseTimeQueries(filters, timezone));
  },
  Body: ChatResponseTimesReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
