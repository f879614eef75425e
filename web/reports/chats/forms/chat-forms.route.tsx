/*
 * Registers the chat forms report as a route, with a team filter and the form type switch, and
 * starts loading its data before the body renders.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { chatFormsQuery } from "@/services/reports/chat-forms.get";
import { useChatFormsFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { ChatFormsReport } from "./ChatFormsReport";
import { FormTypeFilter } from "./FormTypeFilter";
import { buildChatFormsQueries } from "./form-figures";

const route = createReportRoute({
  name: ReportName.ChatForms,
  title: "Chat forms",
  description: "See how customers fill in your chat forms.",
  useFilters: useChatFormsFilters,
  availableFilters: [GroupFilter],
  staticFilters: <FormTypeFilter />,
  // Each query is prefetched alone because the report also requests the two periods separately.
  // `void` marks the promises as deliberately not awaited, so navigation isn't held up by them.
  prefetch: ({ filters, timezone }) => {
    for (const query of buildChatFormsQueries(filters, timezone)) void chatFormsQuery.prefetch([query]);
  },
  Body: ChatFormsReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
