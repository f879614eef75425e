import { Button } from "@/design-system/button/Button";
import { visitorFunnelQuery } from "@/services/reports/visitor-funnel.get";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useVisitorFunnelFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { buildFunnelQueries } from "./use-funnel-data";
import { VisitorFunnelReport } from "./VisitorFunnelReport";

function AddFeedbackButton() {
  const supportChat = useWidgetState();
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
  prefetch({ filters, timezone }) {
    for (const queries of Object.values(buildFunnelQueries(filters, timezone)))
      void visitorFunnelQuery.prefetch(queries);
  },
  Body: VisitorFunnelReport,
});

export const handle = route.handle;
export const clientLoader = route.clientLoader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
