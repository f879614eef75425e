/*
 * Registers the chat satisfaction report as a route and exports the parts that createReportRoute
 * returns under the names the router looks for. Only the ratings are prefetched; the teammate
 * ranking is left to the body, which checks the permission for it.
 */
import { queryClient } from "@/foundation/query/query-client.instance";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import { getChatFiltersExcept } from "../../filters/definitions/chat-report-filters";
import { useChatSatisfactionFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { ChatSatisfactionReport } from "./ChatSatisfactionReport";
import { buildRatingsQueries } from "./satisfaction-figures";

const route = createReportRoute({
  name: ReportName.ChatSatisfaction,
  title: "Chat satisfaction",
  description: "See how customers rate their chats.",
  useFilters: useChatSatisfactionFilters,
  availableFilters: getChatFiltersExcept("assignment", "availability"),
  distributionSwitch: "filters-applied",
  dateCompareEnabled: true,
  // The builder and the null argument match the body's useQuery call, and should be changed
  // together with it so that the body finds the prefetched data.
  prefetch: ({ filters, timezone }) =>
    queryClient().prefetchQuery(chatRatingsQuery.getOptions(buildRatingsQueries(filters, timezone), null)),
  Body: ChatSatisfactionReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
