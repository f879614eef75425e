/*
 * Registers the chat availability page and starts loading its data ahead of the body. Two queries
 * feed it: the hours, which are forced to a daily distribution, and the total chats, which keep
 * the distribution from the filters. The object made by the factory is then taken apart into
 * separate exports.
 */
import { ComparableGroupFilter } from "@/design-system/group-filter/GroupFilter";
import { ComparableTeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { chatAvailabilityQuery } from "@/services/reports/chat-times.get";
import { totalChatsQuery } from "@/services/reports/total-chats.get";
import { AiAgentFilter } from "../../filters/definitions/AiAgentFilter";
import { useChatAvailabilityFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import { ReportName } from "../../report-names";
import { buildAvailabilityQueries } from "./availability-figures";
import { ChatAvailabilityReport } from "./ChatAvailabilityReport";

const route = createReportRoute({
  name: ReportName.ChatAvailability,
  title: "Chat availability",
  description: "See how long your team accepts chats.",
  useFilters: useChatAvailabilityFilters,
  availableFilters: [ComparableTeammateFilter, AiAgentFilter, ComparableGroupFilter],
  dateCompareEnabled: true,
  // Both requests start together, and void drops their promises, so this function returns before
  // either has finished.
  prefetch: ({ filters, timezone }) => {
    void chatAvailabilityQuery.prefetch(buildAvailabilityQueries(filters, timezone));
    // Uses the general builder on purpose: the availability one would turn an hourly choice back
    // into days.
    void totalChatsQuery.prefetch(buildChatReportQueries(filters, timezone));
  },
  Body: ChatAvailabilityReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
