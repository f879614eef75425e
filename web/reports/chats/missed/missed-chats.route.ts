/*
 * Registers the missed chats report as a route on top of the total chats filters and prefetching.
 * It offers the chat filters except three, and allows comparing dates.
 */
import { getChatFiltersExcept } from "../../filters/definitions/chat-report-filters";
import { useTotalChatsFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { prefetchTotalChats } from "../total-chats/use-total-chats-report-data";
import { MissedChatsReport } from "./MissedChatsReport";
import { MISSED_CHATS_FILTERS } from "./missed-chats-filters";

const route = createReportRoute({
  name: ReportName.MissedChats,
  title: "Missed chats",
  description: "See how many customers left without a reply, and when.",
  useFilters: useTotalChatsFilters,
  availableFilters: getChatFiltersExcept("automationLevel", "assignment", "availability"),
  distributionSwitch: "daily-hourly-switched",
  dateCompareEnabled: true,
  // The fixed conditions have to be passed here as well as in the report. Without them the
  // prefetch would load figures for all chats that match the filters, which the report doesn't ask
  // for.
  prefetch: ({ filters, timezone }) => prefetchTotalChats(filters, timezone, MISSED_CHATS_FILTERS),
  Body: MissedChatsReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
