import { Text } from "@/design-system/text/Text";
import type { QueuedVisitorsResult } from "@/services/reports/chat-reports.types";
import { formatFigure, getRowTotals } from "../../cards/breakdown/breakdown-rows";
import { SeriesFilters } from "../../cards/SeriesFilters";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { TimeSeriesCardProps } from "../../cards/time-series/time-series.types";
import { getComparisonShade } from "../../charts/chart-colors";
import { ChartLegend } from "../../charts/legend/ChartLegend";
import { LegendShare } from "../../charts/legend/LegendShare";
import { formatRecordDate, getRecordKeys } from "../../charts/record-dates";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { ReportName } from "../../report-names";
import styles from "./QueueCard.module.css";
import type { QueueMetric } from "./queue-figures";

interface QueueFigures {
  /** The current period, and the one that it is compared with. */
  data: QueuedVisitorsResult[];
  metrics: QueueMetric[];
}

/** The periods of one metric stand side by side. */
function QueueLegend({ data, metrics }: QueueFigures) {
  const totals = data.map((result) => getRowTotals(metrics, result));
  return metrics.map((metric, metricIndex) => (
    <div key={metric.exportLabel} className={styles.legend}>
      {data.map(({ total: queued }, index) => {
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

/** The records at one position, in a column for each period. */
function ComparisonTooltip({ data, metrics, position }: QueueFigures & { position: number }) {
  const periods = data.map((result, index) => {
    const at = getRecordKeys(result)[position];
    const date = at ? formatRecordDate(at, result.request.distribution, { withYear: true }) : "–";
    return { index, date, record: at ? result.records[at] : undefined };
  });
  const header = (
    <div className={styles.comparison}>
      <span />
      {periods.map(({ index, date }) => (
        <span key={index}>{date}</span>
      ))}
    </div>
  );
  return (
    <ReportTooltip header={header}>
      {metrics.map((metric) => (
        <div key={metric.exportLabel} className={styles.comparison}>
          <Text>{metric.label}</Text>
          {periods.map(({ index, record }) => (
            <ReportTooltipRow
              key={index}
              color={getComparisonShade(metric.color, index)}
              value={formatFigure(record && metric.getValue(record), metric)}
            />
          ))}
        </div>
      ))}
    </ReportTooltip>
  );
}

type QueueCardProps = QueueFigures &
  Pick<TimeSeriesCardProps<QueuedVisitorsResult>, "title" | "tooltip" | "isFetching" | "breakdown">;

/** The waiting times or the numbers of queued customers. */
export function QueueCard({ data, ...card }: QueueCardProps) {
  const figures = { data, metrics: card.metrics };
  return (
    <TimeSeriesCard<QueuedVisitorsResult>
      {...card}
      reportName={ReportName.QueuedCustomers}
      results={data}
      isEmpty={data.every(({ total }) => total === 0)}
      emptyVariant="queuedCustomers"
      legend={<QueueLegend {...figures} />}
      chart={{
        forceLine: true,
        ...(data.length > 1 && {
          recordTooltip: ({ recordIndex }) => <ComparisonTooltip {...figures} position={recordIndex} />,
        }),
      }}
    />
  );
}
