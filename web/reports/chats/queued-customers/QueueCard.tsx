/*
 * Draws a time series card for queue metrics, with a legend that sets the current period beside
 * the one it is compared with. `QueueCard` passes the same results and metrics to the chart, the
 * legend and the tooltip. Colours follow one rule throughout: the metric picks the base colour and
 * the period's position picks the shade.
 */
import type { QueuedVisitorsResult } from "@/services/reports/chat-reports.types";
import { formatFigure, getRowTotals } from "../../cards/breakdown/breakdown-rows";
import { SeriesFilters } from "../../cards/SeriesFilters";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { TimeSeriesCardProps } from "../../cards/time-series/time-series.types";
import { getComparisonShade } from "../../charts/chart-colors";
import { ChartLegend } from "../../charts/legend/ChartLegend";
import { LegendShare } from "../../charts/legend/LegendShare";
import { PeriodsTooltip } from "../../charts/tooltips/PeriodsTooltip";
import { ReportName } from "../../report-names";
import styles from "./QueueCard.module.css";
import type { QueueMetric } from "./queue-figures";

interface QueueFigures {
  /** The current period, and the one that it is compared with. */
  data: QueuedVisitorsResult[];
  metrics: QueueMetric[];
}

/** Lists the periods of each metric side by side. */
function QueueLegend({ data, metrics }: QueueFigures) {
  // Indexed by period first and metric second, the reverse of the rendering below, which groups by
  // metric.
  const totals = data.map((result) => getRowTotals(metrics, result));
  return metrics.map((metric, metricIndex) => (
    <div key={metric.exportLabel} className={styles.legend}>
      {data.map(({ total: queued }, index) => {
        // The share appears for metrics that ask for it and when somebody queued, so the whole is
        // never 0. It is measured against the same period's queue: 30 who left out of 120 queued.
        const total = totals[index]?.[metricIndex] ?? 0;
        return (
          <ChartLegend
            // biome-ignore lint/suspicious/noArrayIndexKey: a result is identified by its position.
            key={index}
            displayDetails
            color={getComparisonShade(metric.color, index)}
            label={metric.label}
            filters={<SeriesFilters results={data} index={index} />}
            total={total}
            customFormatTotal={(value) => formatFigure(value, metric)}
            totalDetail={metric.hasShare && queued > 0 && <LegendShare part={total} whole={queued} />}
          />
        );
      })}
    </div>
  ));
}

type QueueCardProps = QueueFigures &
  Pick<TimeSeriesCardProps<QueuedVisitorsResult>, "title" | "tooltip" | "isFetching" | "breakdown">;

/** The waiting times or the numbers of queued customers. */
export function QueueCard({ data, ...card }: QueueCardProps) {
  // The card is empty when all periods are, so a quiet current period still shows its chart if the
  // compared one has data. An empty array counts as empty too, since `every` is true for it, which
  // covers the time before the first load.
  return (
    <TimeSeriesCard<QueuedVisitorsResult>
      {...card}
      reportName={ReportName.QueuedCustomers}
      results={data}
      isEmpty={data.every(({ total }) => total === 0)}
      emptyVariant="queuedCustomers"
      legend={<QueueLegend data={data} metrics={card.metrics} />}
      chart={{
        forceLine: true,
        ...(data.length > 1 && {
          // Added when there is a second period to compare. Here `index` is the period's position,
          // so the shades match the legend.
          recordTooltip: ({ recordIndex }) => (
            <PeriodsTooltip
              results={data}
              rows={card.metrics}
              recordIndex={recordIndex}
              getColor={({ color }, index) => getComparisonShade(color, index)}
            />
          ),
        }),
      }}
    />
  );
}
