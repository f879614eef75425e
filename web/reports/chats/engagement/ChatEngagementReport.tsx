/*
 * Shows how chats started, as stacked bars split by who began them. Filters and time zone become
 * queries through the builder shared with the route, and the metrics depend on whether a link to
 * the campaigns report is available. One card receives both.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { chatEngagementQuery } from "@/services/reports/chat-engagement.get";
import { ReportBody } from "../../cards/ReportBody";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { useChatEngagementFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { useVisibleReportLink } from "../../links/use-report-link-builder";
import { ReportName } from "../../report-names";
import { buildEngagementQueries, getEngagementMetrics } from "./engagement-figures";

export function ChatEngagementReport() {
  const [filters] = useChatEngagementFilters();
  const [timezone] = useReportTimezone();
  // Earlier results stay visible while those for new filters load.
  const engagement = chatEngagementQuery.useQuery(buildEngagementQueries(filters, timezone), {
    placeholderData: keepPreviousData,
  });
  // Can be undefined, and the campaigns metric then has no link.
  const campaignsLink = useVisibleReportLink(ReportName.CampaignsConversion);
  // Keeps the same array between renders until the link changes, so the card doesn't get new
  // metrics each time.
  const metrics = useMemo(() => getEngagementMetrics(campaignsLink), [campaignsLink]);

  return (
    <ReportBody queries={[engagement]}>
      <TimeSeriesCard
        title="Chat engagement"
        tooltip="How your chats started: from a campaign, with a customer's own message, or with a teammate's invitation."
        reportName={ReportName.ChatEngagement}
        results={engagement.data}
        isFetching={engagement.isFetching}
        metrics={metrics}
        emptyVariant="chatBased"
        stacked
        // The trend of one part would be lost among the stacked bars.
        showTrend={false}
        breakdown={{ seriesColumnSize: 190 }}
      />
    </ReportBody>
  );
}
