/*
 * Charts campaign performance, with tabs to choose which figures are drawn. getChoices assigns
 * metrics to each tab, and the selected tab decides the charted ones. The tabs and the tooltip
 * show all the metrics, but only the charted ones get a color, which getColor works out for both.
 */
import { useMemo, useState } from "react";
import { TargetMetric } from "@/services/reports/report-metrics";
import { formatFigure } from "../../cards/breakdown/breakdown-rows";
import { MetricTabs } from "../../cards/MetricTabs";
import { SubMetric } from "../../cards/metrics/SubMetric";
import { getSeriesRangeLabel } from "../../cards/SeriesFilters";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { CardTarget, TimeSeriesPoint } from "../../cards/time-series/time-series.types";
import { getSeriesColorOf, type TimeSeries } from "../../cards/time-series/use-time-series";
import { formatRecordDate } from "../../charts/record-dates";
import {
  AnomalyTrend,
  ReportTooltip,
  ReportTooltipHeader,
  ReportTooltipRow,
} from "../../charts/tooltips/ReportTooltip";
import { ReportName } from "../../report-names";
import { PERCENT_TARGET } from "../percent-target";
import type { CampaignSeries } from "./campaign-figures";
import { type CampaignMetric, getCampaignMetrics } from "./campaign-metrics";

type Choice = "conversionRate" | "impressionsAndInteractions" | "totalSales";

/**
 * Passed to the chart only while the conversion rate is selected, since a percentage means nothing
 * for counts or sales.
 */
const TARGET: CardTarget = { ...PERCENT_TARGET, metric: TargetMetric.CampaignsConversion };

/**
 * The tabs are made from this map, and a Map keeps its insertion order, so the order here is the
 * order on screen. Total sales comes last, if at all.
 */
function getChoices(currency: string, showSales: boolean): Map<Choice, CampaignMetric[]> {
  const { conversionRate, impressions, interactions, totalSales } = getCampaignMetrics(currency);
  const choices = new Map<Choice, CampaignMetric[]>([
    ["conversionRate", [conversionRate]],
    ["impressionsAndInteractions", [impressions, interactions]],
  ]);
  return showSales ? choices.set("totalSales", [totalSales]) : choices;
}

interface CampaignChartCardProps {
  results: CampaignSeries[];
  currency: string;
  showSales: boolean;
  isFetching: boolean;
}

export function CampaignChartCard({ results, currency, showSales, isFetching }: CampaignChartCardProps) {
  const [chosen, setChosen] = useState<Choice>("conversionRate");
  const choices = useMemo(() => getChoices(currency, showSales), [currency, showSales]);
  // The stored choice can vanish: if total sales is chosen and showSales turns false, the
  // conversion rate is charted. The state stays as it is, so total sales returns once it is
  // available again.
  const selected = choices.has(chosen) ? chosen : "conversionRate";
  const allMetrics = useMemo(() => [...choices.values()].flat(), [choices]);
  // The selected key is always in the map, because conversionRate is. The fallback is there for
  // the type of get, which includes undefined.
  const charted = choices.get(selected) ?? allMetrics;
  // True also for an empty list of results, as every holds when there is nothing to check.
  const isEmpty = results.every(({ summary }) => summary.impressions + summary.interactions === 0);
  // Metrics are compared by identity. That works because the charted ones and allMetrics hold the
  // same objects from a single getChoices call.
  const getColor = (metric: CampaignMetric, resultIndex: number) =>
    charted.includes(metric) ? getSeriesColorOf(charted, charted.indexOf(metric), resultIndex) : undefined;

  /** The charted figures show each period with its color; the others show how they changed. */
  function renderSubMetric(metric: CampaignMetric) {
    const { label, units, percentageOptions } = metric;
    // Follows the order of the results, so the first entry is the current period and the second
    // the compared one. A missing value counts as 0.
    const periods = results.map(({ summary }, index) => ({
      label: getSeriesRangeLabel(results, index),
      value: metric.getValue(summary) ?? 0,
      color: getColor(metric, index),
    }));
    const [current, compared] = periods;
    // The difference is current minus compared, so 12 against 10 gives 2. With a single period,
    // both the difference and the list of periods stay undefined.
    return (
      <SubMetric
        key={label}
        {...{ label, units, percentageOptions, currency }}
        value={current?.value}
        color={current?.color}
        difference={current && compared && current.value - compared.value}
        periods={compared && charted.includes(metric) ? periods : undefined}
      />
    );
  }

  function renderTooltip(point: TimeSeriesPoint<CampaignSeries>, model: TimeSeries<CampaignSeries>) {
    const { at, record, result, resultIndex } = point;
    const { distribution, target, bestWorst } = model;
    // Finds the anomaly by the metric's stats key and the point's date. Without stats it is
    // undefined, which counts as no anomaly.
    const getAnomaly = ({ statsKey }: CampaignMetric) => result.stats?.anomalies[statsKey]?.[at];
    // The value is that of the first charted metric, but an anomaly in any metric marks the
    // header, even in one outside the chart.
    const header = (
      <ReportTooltipHeader
        date={formatRecordDate(at, distribution, { withYear: true })}
        value={charted[0]?.getValue(record)}
        isAnomaly={allMetrics.some(getAnomaly)}
        {...{ at, target, bestWorst }}
      />
    );
    return (
      <ReportTooltip header={header}>
        {allMetrics.map((metric) => {
          // An anomaly's trend takes the place of the label. Otherwise a value of exactly 1 gets
          // the singular label if the metric has one, and all other values get the usual label.
          const [value, anomaly] = [metric.getValue(record), getAnomaly(metric)];
          return (
            <ReportTooltipRow
              key={metric.label}
              color={getColor(metric, resultIndex)}
              value={formatFigure(value, metric)}
            >
              {anomaly ? <AnomalyTrend anomaly={anomaly} /> : (value === 1 && metric.labelOne) || metric.label}
            </ReportTooltipRow>
          );
        })}
      </ReportTooltip>
    );
  }

  // Made from all the choices and not just the selected one, so the figures outside the chart stay
  // visible and can be picked.
  const tabs = [...choices].map(([key, metrics]) => ({
    key,
    content: metrics.map(renderSubMetric),
  }));
  // With nothing to show, both the tabs and the breakdown are left out. Otherwise the breakdown
  // lists all the metrics, whichever tab is selected.
  return (
    <TimeSeriesCard
      title="Campaign performance"
      tooltip="The conversion rate is the share of displays that a visitor interacted with. Choose a figure to chart it."
      reportName={ReportName.CampaignsConversion}
      metrics={charted}
      target={selected === "conversionRate" ? TARGET : undefined}
      emptyVariant="campaignConversion"
      legend={false}
      aboveChart={!isEmpty && <MetricTabs {...{ tabs, selected }} onSelect={setChosen} />}
      breakdown={!isEmpty && { rows: allMetrics }}
      {...{ results, isFetching, isEmpty, renderTooltip }}
    />
  );
}
