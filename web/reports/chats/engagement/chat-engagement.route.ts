/*
 * Registers the chat engagement page and requests its data before the body renders, with the same
 * query builder as the body. Its filters are the usual chat ones without four that are named here.
 */
import { chatEngagementQuery } from "@/services/reports/chat-engagement.get";
import { getChatFiltersExcept } from "../../filters/definitions/chat-report-filters";
import { useChatEngagementFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { ChatEngagementReport } from "./ChatEngagementReport";
import { buildEngagementQueries } from "./engagement-figures";

const route = createReportRoute({
  name: ReportName.ChatEngagement,
  title: "Chat engagement",
  description: "See who starts your chats.",
  useFilters: useChatEngagementFilters,
  availableFilters: getChatFiltersExcept("automationLevel", "aiAgent", "assignment", "availability"),
  distributionSwitch: "daily-hourly-switched",
  dateCompareEnabled: true,
  // Passes the promise on, so the caller can decide whether to wait for it.
  prefetch: ({ filters, timezone }) => chatEngagementQuery.prefetch(buildEngagementQueries(filters, timezone)),
  Body: ChatEngagementReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
