/*
 * Charts one sales figure at a time, with tabs that show the totals and switch the figure. The
 * selected mode decides the metric that is drawn, the target and the tooltip, while the tabs are
 * computed for all rows. Modes and rows are paired by position, so both lists have to keep the
 * same order. A comparison result can play two parts: it gives the totals their trends whenever it
 * is present, but it is charted and broken down when the user chose it.
 */
import { useMemo, useState } from "react";
import { TargetMetric } from "@/services/reports/report-metrics";
import type { SalesResult } from "@/services/reports/reports.types";
import { getRowTotals } from "../cards/breakdown/breakdown-rows";
import { MetricTabs } from "../cards/MetricTabs";
import { SubMetric } from "../cards/metrics/SubMetric";
import { getSeriesRangeLabel } from "../cards/SeriesFilters";
import { getSalesRows, SalesBreakdown } from "../cards/sales/SalesBreakdown";
import { SalesEmptyState } from "../cards/sales/SalesEmptyState";
import { TimeSeriesCard } from "../cards/time-series/TimeSeriesCard";
import type { CardTarget } from "../cards/time-series/time-series.types";
import { COMPARISON_PALETTE, getSeriesColor } from "../charts/chart-colors";
import { SalesChartMode, SalesChartTooltip } from "../charts/tooltips/SalesChartTooltip";
import { ReportName } from "../report-names";

/** In the order of `getSalesRows`. */
const MODES = Object.values(SalesChartMode);

/**
 * The outer keys are the mode values, and the inner ones tell the whole report from the AI Agent
 * one, so each of the six pairs has a target of its own.
 */
const TARGET_METRICS = {
  value: { all: TargetMetric.SalesTotalValueUsd, ai: TargetMetric.AiSalesTotalValueUsd },
  count: { all: TargetMetric.SalesTotalOrders, ai: TargetMetric.AiSalesTotalOrders },
  average_time_to_order: { all: TargetMetric.SalesAvgTimeToOrder, ai: TargetMetric.AiSalesAvgTimeToOrder },
};

function getTarget(mode: SalesChartMode, isAiAgentReport: boolean, currency: string): CardTarget | undefined {
  const target = { metric: TARGET_METRICS[mode][isAiAgentReport ? "ai" : "all"], kind: "chat" } as const;
  if (mode === SalesChartMode.TOTAL_ORDERS) return { ...target, unit: "count" };
  if (mode === SalesChartMode.AVG_TIME_TO_ORDER) return { ...target, unit: "seconds" };
  // The value target is stored in dollars, and says nothing about a chart in another currency.
  return currency === "USD" ? { ...target, unit: "count", editPrefix: "$" } : undefined;
}

interface SalesChartCardProps {
  title: string;
  tooltip: string;
  reportName: ReportName;
  data: SalesResult;
  /**
   * Missing when the sales request had no second part, as for grouped sales. The tabs then have no
   * earlier figure to compare with.
   */
  compareData?: SalesResult;
  /** The user chose the comparison, so it is charted. Otherwise it only gives the totals their trends. */
  isComparing: boolean;
  isFetching: boolean;
}

export function SalesChartCard({ data, compareData, isComparing, ...card }: SalesChartCardProps) {
  const [mode, setMode] = useState<SalesChartMode>(SalesChartMode.TOTAL_VALUE);
  const { reportName } = card;
  const isAiAgentReport = reportName === ReportName.AiAgentSales;
  const currency = data.currencies.primary_currency;
  const charted = isComparing ? compareData : undefined;
  const results = useMemo(() => (charted ? [data, charted] : [data]), [data, charted]);
  const rows = useMemo(() => getSalesRows(currency), [currency]);
  // Keeps the row at the position of the selected mode: with the second mode selected, just
  // rows[1] is left. The mode is also its statsKey.
  const metrics = useMemo(
    () => rows.filter((_, index) => MODES[index] === mode).map((row) => ({ ...row, statsKey: mode })),
    [rows, mode],
  );
  // Looks at the charted results, not at compareData as such. With no orders now but 4 in a chosen
  // comparison range the chart is still drawn; if those 4 belong to an unchosen period before, the
  // card counts as empty.
  const isEmpty = results.every(({ summary }) => !summary.count);

  // A missing compareData stays undefined through the map, and the default then turns it into an
  // empty list of totals.
  const [totals = [], previous = []] = [data, compareData].map((result) => result && getRowTotals(rows, result));
  const tabs = rows.map(({ label, units, invertedTrend }, index) => {
    const key = MODES[index] as SalesChartMode;
    const [value, before] = [totals[index], previous[index]];
    // Period 0 is the current range and period 1 the comparison, the same order as in results.
    // Colours go to the selected tab alone, since the other figures are not in the chart.
    const periods =
      charted &&
      [value, before].map((figure, period) => ({
        label: getSeriesRangeLabel(results, period),
        value: figure,
        color: key === mode ? getSeriesColor(period, COMPARISON_PALETTE) : undefined,
      }));
    // NaN marks a difference that can't be known. 120 after 100 gives 20, but 120 with no earlier
    // figure gives NaN, where a fallback of 0 would report a rise of 120.
    const difference = (value ?? Number.NaN) - (before ?? Number.NaN);
    return { key, content: <SubMetric {...{ label, value, difference, periods, units, currency, invertedTrend }} /> };
  });

  return (
    <TimeSeriesCard
      {...card}
      {...{ results, metrics, isEmpty }}
      target={getTarget(mode, isAiAgentReport, currency)}
      legend={false}
      aboveChart={!isEmpty && <MetricTabs tabs={tabs} selected={mode} onSelect={setMode} />}
      emptyVariant="campaignSelling"
      emptyState={<SalesEmptyState {...{ isAiAgentReport, reportName }} />}
      renderTooltip={({ at, record, resultIndex }, { distribution, target, bestWorst, stats }) => (
        <SalesChartTooltip
          {...record}
          {...{ mode, at, distribution, currency, target, bestWorst }}
          showLabels
          headerAlign="start"
          color={getSeriesColor(resultIndex, COMPARISON_PALETTE)}
          valueToCompare={metrics[0]?.getValue(record) ?? undefined}
          anomaly={resultIndex === 0 ? stats.findAnomaly(at) : undefined}
        />
      )}
      breakdown={!isEmpty && <SalesBreakdown {...{ reportName, data }} compareData={charted} />}
    />
  );
}
