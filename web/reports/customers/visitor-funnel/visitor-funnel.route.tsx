/*
 * Defines the visitor funnel's route: its frame, its filters, the feedback button and the data to
 * load early. The prefetch uses the same query builders as the report's hooks, so a component that
 * asks later finds the request under way or already answered.
 */
import { Button } from "@/design-system/button/Button";
import { queuedVisitorsQuery } from "@/services/reports/queued-visitors.get";
import { totalChatsQuery } from "@/services/reports/total-chats.get";
import { visitorFunnelQuery } from "@/services/reports/visitor-funnel.get";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useVisitorFunnelFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { buildFunnelQueries, buildWorkloadQueries } from "./use-funnel-data";
import { VisitorFunnelReport } from "./VisitorFunnelReport";

function AddFeedbackButton() {
  const supportChat = useWidgetState();
  // Without a widget state there is no chat to toggle, so the button is left out.
  if (!supportChat) return null;
  return (
    <Button
      kind="secondary"
      size="sm"
      data-testid="visitor-funnel-add-feedback-button"
      onClick={() => toggleChatWidget(supportChat)}
    >
      Add feedback
    </Button>
  );
}

const route = createReportRoute({
  name: ReportName.VisitorFunnel,
  title: "Visitor funnel",
  description: "Follow your visitors from the first page to the sale.",
  useFilters: useVisitorFunnelFilters,
  hasSavedViews: false,
  actions: <AddFeedbackButton />,
  // Nothing is awaited, so the page doesn't wait for its data. The filters and the time zone must
  // match what the hooks read, or the early requests are wasted.
  prefetch({ filters, timezone }) {
    for (const queries of Object.values(buildFunnelQueries(filters, timezone)))
      void visitorFunnelQuery.prefetch(queries);
    // The workload builder takes no time zone, as it determines its own.
    const { queued, manual } = buildWorkloadQueries(filters);
    void queuedVisitorsQuery.prefetch(queued);
    void totalChatsQuery.prefetch(manual);
  },
  Body: VisitorFunnelReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
