/*
 * Draws one count of chats as a time series, under names and keys that the caller chooses. The
 * plural name becomes the title, the label and, in snake case, the export label, so "Total chats"
 * is exported as "total_chats". isFetching and tooltip go straight on to TimeSeriesCard through
 * the spread.
 */
import { snakeCase } from "es-toolkit";
import { type ReactNode, useMemo } from "react";
import { StatsMetric, type TargetMetric } from "@/services/reports/report-metrics";
import type { TotalChatsResult } from "@/services/reports/reports.types";
import type { CountName } from "../../cards/HeatMapCard";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import type { ReportName } from "../../report-names";

interface TotalChatsChartCardProps {
  data: TotalChatsResult[] | undefined;
  isFetching: boolean;
  countName: CountName;
  reportName: ReportName;
  tooltip: ReactNode;
  exportFilenamePrefix: string;
  targetMetricKey: TargetMetric;
  /**
   * Names the stats that hold the anomalies of this count. Left out, it is the total chats count.
   */
  statsMetricKey?: StatsMetric;
  /** Fewer is better. */
  invertAnomalyTrend?: boolean;
  showTrend?: boolean;
}

/** The number of chats over time, for the reports that count chats. */
export function TotalChatsChartCard({
  data,
  countName: { one, other },
  reportName,
  exportFilenamePrefix,
  targetMetricKey,
  statsMetricKey = StatsMetric.TotalChatsCount,
  invertAnomalyTrend = false,
  showTrend = false,
  ...card
}: TotalChatsChartCardProps) {
  // Depends on the two names and not on the countName object, so a caller can pass a new object
  // with the same names without the metrics being rebuilt.
  const metrics = useMemo(
    (): ChartMetric<TotalChatsResult>[] => [
      {
        label: other,
        labelOne: one,
        exportLabel: snakeCase(other),
        // A point shows its record's total, while the total of the whole series comes ready-made
        // from the result.
        getValue: ({ total }) => total,
        total: (_records, _row, result) => result.total,
        statsKey: statsMetricKey,
        invertedTrend: invertAnomalyTrend,
      },
    ],
    [one, other, statsMetricKey, invertAnomalyTrend],
  );
  return (
    <TimeSeriesCard
      {...card}
      title={other}
      reportName={reportName}
      results={data}
      metrics={metrics}
      target={{ metric: targetMetricKey, kind: "chat", unit: "count" }}
      emptyVariant="chatBased"
      showTrend={showTrend}
      breakdown={{ exportFilenamePrefix }}
      linksToArchive
    />
  );
}
