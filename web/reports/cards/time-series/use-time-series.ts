/*
 * Turns the results of a report into chart-ready series, along with the statistics, target and
 * emptiness that a card shows beside them. The series are built first and the rest is read from
 * them: their totals decide emptiness, the bucket keys of the first one go to the statistics, and
 * the points of the first metric go to the best and worst. Memoization rests on the identity of
 * `results` and `metrics`, so fresh arrays on each render mean that thousands of records are read
 * again.
 */
import { useMemo } from "react";
import { isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportResult } from "@/services/reports/reports.types";
import { COMPARISON_PALETTE, getComparisonShade, getSeriesColor } from "../../charts/chart-colors";
import { formatRecordDate, getRecordKeys } from "../../charts/record-dates";
import { computeBestWorst, resolveReportTarget, useChartTarget } from "../../targets/report-target";
import { useReportStats } from "../../targets/use-report-stats";
import { formatFigure, readRecord } from "../breakdown/breakdown-rows";
import type { ChartMetric, TimeSeriesCardProps } from "./time-series.types";

export function getSeriesColorOf(
  metrics: readonly { color?: string }[],
  metricIndex: number,
  resultIndex: number,
): string {
  const color = metrics[metricIndex]?.color ?? getSeriesColor(metricIndex);
  // With a single metric, hue is free to tell the results apart. With several, each metric keeps
  // its hue and fades instead: 45% of it for the first comparison, 30% for the second.
  if (metrics.length === 1 && resultIndex > 0) return getSeriesColor(resultIndex, COMPARISON_PALETTE);
  return getComparisonShade(color, resultIndex);
}

/** One series per result and metric: series index = result index × number of metrics + metric index. */
function buildSeries<Result extends ReportResult<unknown>>(results: readonly Result[], metrics: ChartMetric<Result>[]) {
  return results.flatMap((result, resultIndex) => {
    // Read once for all metrics: there can be thousands of records.
    const buckets = getRecordKeys(result).map((at) => ({
      at,
      label: formatRecordDate(at, result.request.distribution),
      record: readRecord(result, at),
    }));
    const figures = buckets.map(({ record }) => record);
    return metrics.map((metric, metricIndex) => ({
      result,
      resultIndex,
      metric,
      name: resultIndex === 0 ? metric.label : `${metric.label}, comparison ${resultIndex}`,
      color: getSeriesColorOf(metrics, metricIndex, resultIndex),
      total: metric.total(figures, metric, result),
      format: (value: number) => formatFigure(value, metric),
      records: buckets.map(({ at, label, record }) => ({
        label,
        value: metric.getValue(record),
        data: { at, record, result, resultIndex, metricIndex },
      })),
    }));
  });
}

/**
 * One shared array: a literal `[]` as the default would be new on each render and would defeat
 * every `useMemo` that depends on `results`.
 */
const NO_RESULTS: never[] = [];

/** Derives everything that the parts of a time series card show from its results. */
export function useTimeSeries<Result extends ReportResult<unknown>>(card: TimeSeriesCardProps<Result>) {
  const { results = NO_RESULTS, metrics, showAnomalies = true } = card;
  const [first] = results;
  const distribution = first?.request.distribution ?? "day";
  const series = useMemo(() => buildSeries(results, metrics), [results, metrics]);
  // The card's own flag wins. Otherwise a total of 0, null or NaN counts as nothing, and having no
  // series at all is empty too.
  const isEmpty = card.isEmpty ?? series.every(({ total }) => !total);

  const stats = useReportStats({
    metrics: useMemo(() => {
      // Hiding anomalies blanks that one field in a copy, so the other statistics still show and
      // the result itself stays untouched.
      const shown = first?.stats && (showAnomalies ? first.stats : { ...first.stats, anomalies: {} });
      return metrics.map(({ statsKey }) => ({ stats: shown, metricKey: statsKey }));
    }, [metrics, first, showAnomalies]),
    ats: useMemo(() => series[0]?.records.map(({ data }) => data.at) ?? [], [series]),
    distribution,
  });

  const { metric, unit = "count" } = card.target ?? {};
  const { target, bestWorst } = useMemo(() => {
    const resolved = resolveReportTarget(metric && first?.targets?.[metric], {
      unit,
      distribution,
      round: unit === "seconds",
    });
    if (!resolved || isEmpty) return { target: resolved };
    // An average of 0 seconds is a bucket in which nothing happened, not the fastest one.
    const counts = (value: unknown): value is number => isFiniteNumber(value) && (unit !== "seconds" || value > 0);
    // Comparisons compete with the current range here, but only through the first metric, which is
    // matched by identity. In seconds, values of 0, 12 and 30 leave 12 and 30 as candidates; in
    // other units the 0 stays.
    const points = series
      .filter((one) => one.metric === metrics[0])
      .flatMap(({ records }) => records.flatMap(({ value, data }) => (counts(value) ? { value, at: data.at } : [])));
    return { target: resolved, bestWorst: computeBestWorst(resolved, points) };
  }, [metric, unit, first, distribution, isEmpty, series, metrics]);
  const chartTarget = useChartTarget(target);

  return { results, distribution, series, isEmpty, stats, target, chartTarget, bestWorst };
}

export type TimeSeries<Result extends ReportResult<unknown>> = ReturnType<typeof useTimeSeries<Result>>;
