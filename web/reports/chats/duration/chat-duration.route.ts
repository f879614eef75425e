/*
 * Registers the chat duration page with its filters, date comparison and body, and exports the
 * parts that the factory returns. Data is requested ahead of rendering.
 */
import { chatDurationQuery } from "@/services/reports/chat-times.get";
import { CHAT_REPORT_FILTERS } from "../../filters/definitions/chat-report-filters";
import { useChatDurationFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { ChatDurationReport } from "./ChatDurationReport";
import { buildDurationQueries } from "./duration-figures";

const route = createReportRoute({
  name: ReportName.ChatDuration,
  title: "Chat duration",
  description: "See how long your chats last.",
  useFilters: useChatDurationFilters,
  availableFilters: CHAT_REPORT_FILTERS,
  distributionSwitch: "untracked",
  tracksFilters: false,
  dateCompareEnabled: true,
  // Must build its queries just as the body does; with other parameters the body would ask again.
  // The promise is passed back to the caller.
  prefetch: ({ filters, timezone }) => chatDurationQuery.prefetch(buildDurationQueries(filters, timezone)),
  Body: ChatDurationReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
