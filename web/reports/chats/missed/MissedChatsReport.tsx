/*
 * Shows missed chats over time and by hour by running the total chats report's data hook and cards
 * with a fixed set of extra conditions. The reader's filters and `MISSED_CHATS_FILTERS` go into
 * the hook together, and its two queries feed the chart and the heatmap. The chart's total also
 * goes to the promotional banner.
 */
import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { TargetMetric } from "@/services/reports/report-metrics";
import { MISSED_CHATS_PROMO_ID, useAiAgentPromoBanner } from "../../banners/use-ai-agent-promo-banner";
import { ReportBody } from "../../cards/ReportBody";
import { useTotalChatsFilters } from "../../filters/report-filters-hooks";
import { ReportName } from "../../report-names";
import { TotalChatsChartCard } from "../total-chats/TotalChatsChartCard";
import { TotalChatsHeatmapCard, TotalChatsHeatmapWarnings } from "../total-chats/TotalChatsHeatmapCard";
import { useTotalChatsReportData } from "../total-chats/use-total-chats-report-data";
import { MISSED_CHATS_FILTERS } from "./missed-chats-filters";

/**
 * Spread into both cards so that they use the same wording and report name.
 */
const NAMES = {
  countName: { one: "Missed chat", other: "Missed chats" },
  reportName: ReportName.MissedChats,
};

export function MissedChatsReport() {
  const [filters] = useTotalChatsFilters();
  // Uses the same conditions as the route's prefetch; changing them in one place alone would make
  // the two ask for different data.
  const { totalChats, heatmap } = useTotalChatsReportData(filters, MISSED_CHATS_FILTERS);
  // Counts as 0 missed chats until the first result is there.
  const banner = useAiAgentPromoBanner({ id: MISSED_CHATS_PROMO_ID, missedChats: totalChats.data?.[0]?.total ?? 0 });
  const hourly = heatmap.data?.[0];

  // The chart card is rendered even before its data arrives, whereas the heatmap card waits for a
  // result.
  return (
    <ReportBody queries={[totalChats, heatmap]}>
      <BannerRenderer banners={[banner]} />
      <TotalChatsChartCard
        {...NAMES}
        data={totalChats.data}
        isFetching={totalChats.isFetching}
        tooltip="This chart shows the number of chats where customers left without receiving any reply."
        exportFilenamePrefix="missed_chats"
        targetMetricKey={TargetMetric.MissedChats}
        invertAnomalyTrend
        showTrend
      />
      {hourly && (
        <TotalChatsHeatmapCard
          {...NAMES}
          data={hourly}
          isFetching={heatmap.isFetching}
          tooltip="Check the time of day you got the most missed chats last week. Use this data to prepare your team for traffic peaks."
          exportFilename="missed_chats_heatmap.csv"
          warnings={<TotalChatsHeatmapWarnings />}
        />
      )}
    </ReportBody>
  );
}
