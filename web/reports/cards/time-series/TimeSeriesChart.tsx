/*
 * Draws the chart of a time series card with its tooltip, its links into the chat archive and the
 * legend of its statistics. The model supplies the series, statistics and target, and the card
 * supplies options that replace or extend the defaults. A hovered or clicked record comes back as
 * a point whose result and metric indexes lead to its filters, rows and anomalies. The highlight
 * hook links the chart to the target shown elsewhere in the card.
 */
import { formatMetricValueByUnit } from "@/foundation/format/format-metric-value-by-unit";
import { isFiniteNumber } from "@/foundation/format/numbers";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { LinkToArchives } from "@/inbox/chats/archive/LinkToArchives";
import type { ReportResult } from "@/services/reports/reports.types";
import { niceDurationAxisMax, nicePercentAxisMax } from "../../charts/plot/axis";
import { type ActiveRecord, ReportChart } from "../../charts/ReportChart";
import { formatRecordDate, getArchiveFilters, isHourly } from "../../charts/record-dates";
import {
  AnomalyTrend,
  ReportTooltip,
  ReportTooltipHeader,
  ReportTooltipRow,
} from "../../charts/tooltips/ReportTooltip";
import { useOpenReportLink } from "../../links/use-report-link-click";
import { useChartHighlight } from "../../targets/ReportHighlightScope";
import { ReportStatsLegend } from "../../targets/ReportStatsLegend";
import type { TimeSeriesCardProps, TimeSeriesPoint } from "./time-series.types";
import type { TimeSeries } from "./use-time-series";

/** By unit. */
const AXIS_MAX: Record<string, ((largest: number) => number) | undefined> = {
  duration: niceDurationAxisMax,
  percent: nicePercentAxisMax,
};

interface TimeSeriesChartProps<Result extends ReportResult<unknown>> {
  card: TimeSeriesCardProps<Result>;
  model: TimeSeries<Result>;
}

export function TimeSeriesChart<Result extends ReportResult<unknown>>({ card, model }: TimeSeriesChartProps<Result>) {
  // By default, `renderTooltipRows` hands back the metric rows unchanged, so the tooltip needs no
  // separate path for cards that don't customize it.
  const { metrics, linksToArchive = false, showTrend = true, renderTooltipRows = (_, rows) => rows } = card;
  const { results, distribution, series, stats, target, chartTarget, bestWorst } = model;
  const highlight = useChartHighlight(chartTarget, series);
  const openLink = useOpenReportLink();
  // The left axis takes its unit and currency from the first metric, whatever the others use.
  // Without metrics both are undefined.
  const { units, currency } = metrics[0] ?? {};

  // Narrows the archive to the date of the point, then to the chats of its metric. The metric's
  // filters are spread last and win on a shared key.
  const getFilters = ({ result, at, metricIndex }: TimeSeriesPoint<Result>) => ({
    ...getArchiveFilters(result.request, at),
    ...metrics[metricIndex]?.archiveFilters,
  });

  function renderTooltip({ data: point, isLine }: ActiveRecord<TimeSeriesPoint<Result>>) {
    // A custom tooltip gets the point and the whole model, and nothing below applies to it.
    if (card.renderTooltip) return card.renderTooltip(point, model);
    const { at, record, resultIndex, metricIndex } = point;
    // The statistics are those of the first result, whose record keys a comparison can share.
    const isCurrent = resultIndex === 0;
    // The headline value is that of the first metric, even when the pointer is on another one,
    // since the target belongs to the first metric.
    const header = (
      <ReportTooltipHeader
        date={formatRecordDate(at, distribution, { withYear: true })}
        value={metrics[0]?.getValue(record)}
        isAnomaly={isCurrent && stats.hasAnomalyAt(at)}
        {...{ at, target, bestWorst }}
      />
    );
    // Keeps the series of the hovered result only, so a comparison doesn't mix two ranges in one
    // tooltip. After this filter `index` is used as a metric's position, which needs the series of
    // each result to follow the order of `metrics`.
    const rows = series
      .filter((one) => one.resultIndex === resultIndex)
      .map(({ metric, color, format }, index) => {
        const value = metric.getValue(record);
        // An anomaly takes the place of the label in its row. The index is that of the metric,
        // which matches the series index only because the first result's series come first.
        const anomaly = isCurrent && stats.findAnomaly(at, index);
        // A value of exactly 1 uses `labelOne` if there is one. Other values, 0 included, use the
        // tooltip label, or else the metric's own label.
        const label = (value === 1 && metric.labelOne) || (metric.tooltipLabel ?? metric.label);
        return (
          <ReportTooltipRow
            key={metric.exportLabel}
            color={color}
            value={isFiniteNumber(value) ? format(value) : "N/A"}
          >
            {anomaly ? <AnomalyTrend anomaly={anomaly} invertedTrend={metric.invertedTrend} /> : label}
          </ReportTooltipRow>
        );
      });
    // "hovered" limits the tooltip in both chart forms, "hovered-bar" only where the chart isn't a
    // line. The limited tooltip then picks one row by the metric's index.
    const isLimited = card.tooltipMetrics === "hovered" || (card.tooltipMetrics === "hovered-bar" && !isLine);
    // A value of 0 or a missing value leaves no chats to open, so the link is dropped. It is also
    // dropped for hourly data and when only bars may link.
    const hasChats = Boolean(metrics[metricIndex]?.getValue(record));
    return (
      <ReportTooltip header={header}>
        {renderTooltipRows(
          point,
          isLimited ? rows[metricIndex] : rows,
          isCurrent ? stats.findAnomaly(at, metricIndex) : undefined,
        )}
        {linksToArchive === true && hasChats && !isHourly(distribution) && (
          <ReportTooltipRow>
            <LinkToArchives filters={getFilters(point)}>
              {metrics[metricIndex]?.archiveLinkLabel ?? "View chats"}
            </LinkToArchives>
          </ReportTooltipRow>
        )}
      </ReportTooltip>
    );
  }

  // Hiding the trends empties this object for both the chart and the legend, so neither shows a
  // trend without the other.
  const trends = showTrend ? stats.trends : {};
  // Stacking is dropped once there is a comparison, and hourly data is forced into lines. Bars are
  // clickable for `true` and for "bars" alike. `card.chart` is spread last, so it overrides any
  // setting before it, the highlight included. Trend keys are series indexes held as strings: "1"
  // gives the color of the second series, and a key without a series adds no color.
  return (
    <>
      <ReportChart<TimeSeriesPoint<Result>>
        title={card.title}
        data={series}
        overrideColors={series.map(({ color }) => color)}
        forceLine={isHourly(distribution)}
        stacked={card.stacked && results.length === 1}
        customLeftAxisFormat={(value) => formatMetricValueByUnit({ value, units, currency })}
        getAxisMax={units && AXIS_MAX[units]}
        recordTooltip={renderTooltip}
        onRecordBarClick={
          linksToArchive
            ? ({ data }, event) => openLink(buildChatArchiveLink({ filters: getFilters(data) }), event)
            : undefined
        }
        anomalies={stats.anomalies}
        trends={trends}
        {...highlight}
        {...card.chart}
      />
      <ReportStatsLegend
        showTarget={chartTarget !== undefined}
        trendColors={Object.keys(trends).flatMap((index) => series[Number(index)]?.color ?? [])}
        showAnomaly={stats.anomalies.length > 0}
      />
      {card.belowChart}
    </>
  );
}
