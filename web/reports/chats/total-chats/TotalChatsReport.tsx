/*
 * Lays out the total chats report: the chart, the first message sources if their feature flag is
 * on, and the heat map. The filters and the time zone feed all the report queries. The chart card
 * is rendered even without data, while the other two wait until theirs has arrived.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { firstMessageSourceQuery } from "@/services/reports/first-message-source.get";
import { TargetMetric } from "@/services/reports/report-metrics";
import { ReportBody } from "../../cards/ReportBody";
import { useTotalChatsFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ReportName } from "../../report-names";
import { FirstMessageSourceCard } from "./FirstMessageSourceCard";
import { TotalChatsChartCard } from "./TotalChatsChartCard";
import { TotalChatsHeatmapCard, TotalChatsHeatmapWarnings } from "./TotalChatsHeatmapCard";
import { buildTotalChatsQueries, useTotalChatsReportData } from "./use-total-chats-report-data";

/**
 * Shared by the chart and the heat map, so both go by the same names.
 */
const NAMES = { countName: { one: "Total chat", other: "Total chats" }, reportName: ReportName.TotalChats };

export function TotalChatsReport() {
  const [filters] = useTotalChatsFilters();
  const [timezone] = useReportTimezone();
  const { totalChats, heatmap } = useTotalChatsReportData(filters);
  // Until the flag is known, hasSources is false and no sources are requested. isFlagPending tells
  // this state from a flag that is off.
  const { data: hasSources = false, isPending: isFlagPending } = featureQuery.useQuery(
    FeatureFlag.FirstMessageSourceChart,
  );
  // The sources use the first chat query with the same conditions, but without include_targets,
  // which is taken out here.
  const [{ include_targets, ...sourcesQuery }] = buildTotalChatsQueries(filters, timezone);
  const sources = firstMessageSourceQuery.useQuery([sourcesQuery], {
    enabled: hasSources,
    placeholderData: keepPreviousData,
  });
  const hourly = heatmap.data?.[0];

  // The sources query is listed while the flag is pending, too. Once the flag proves to be off it
  // has to leave the list, since a disabled query would stay pending for good.
  return (
    // The sources are shown between the other two, and would push the last card down.
    <ReportBody queries={[totalChats, heatmap, ...(hasSources || isFlagPending ? [sources] : [])]}>
      <TotalChatsChartCard
        {...NAMES}
        data={totalChats.data}
        isFetching={totalChats.isFetching}
        tooltip="The number of chats that started in the selected period. Click a bar to see its chats."
        exportFilenamePrefix="total_chats"
        targetMetricKey={TargetMetric.TotalChats}
        showTrend
      />
      {hasSources && sources.data && <FirstMessageSourceCard data={sources.data} isFetching={sources.isFetching} />}
      {hourly && (
        <TotalChatsHeatmapCard
          {...NAMES}
          data={hourly}
          isFetching={heatmap.isFetching}
          tooltip="See what time of day you get the most chats. Use this data to prepare your team for traffic peaks."
          exportFilename="total_chats_heatmap.csv"
          warnings={<TotalChatsHeatmapWarnings />}
        />
      )}
    </ReportBody>
  );
}
