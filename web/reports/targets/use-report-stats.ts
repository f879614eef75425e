/*
 * Turns statistics keyed by record into chart coordinates, a record index and a series index, with
 * lookups by record key. For any distribution but the daily one the hook passes no metrics on, so
 * callers get the same shape with nothing in it and need no separate case.
 */
import { useMemo } from "react";
import { isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportDistribution, ReportStats } from "@/services/reports/reports.types";
import type { ReportChartAnomaly, ReportChartTrendPoint } from "../charts/chart.types";

/** Its position in the list is the index of the series that it belongs to. */
export interface ReportStatsMetric {
  stats?: ReportStats;
  metricKey?: string;
}

/** The service computes anomalies and trends for daily records only. */
export const hasReportStats = (distribution: ReportDistribution | undefined) => distribution === "day";

/** @alias */
export const useReportStatsEnabled = hasReportStats;

/** Places the service's anomalies and trends on the records with the keys `ats`. */
export function placeReportStats(metrics: readonly ReportStatsMetric[], ats: readonly string[]) {
  const anomalies: ReportChartAnomaly[] = [];
  const trends: Record<number, ReportChartTrendPoint[]> = {};
  // Without metrics nothing is looked up, so the map stays empty. Should a key occur twice in
  // `ats`, its later index wins.
  const positions = new Map(metrics.length > 0 ? ats.map((at, index) => [at, index]) : []);
  metrics.forEach(({ stats, metricKey }, seriesIndex) => {
    // A skipped metric still uses up its index, so the series after it keep their places.
    if (!stats || !metricKey) return;
    for (const [at, anomaly] of Object.entries(stats.anomalies?.[metricKey] ?? {})) {
      const recordIndex = positions.get(at);
      if (recordIndex !== undefined) anomalies.push({ recordIndex, seriesIndex, at, anomaly });
    }
    const points = Object.entries(stats.trend?.[metricKey]?.values ?? {}).flatMap(([at, value]) => {
      const recordIndex = positions.get(at);
      return recordIndex !== undefined && isFiniteNumber(value) ? [{ recordIndex, seriesIndex, value }] : [];
    });
    // Entries come in the order of the service's keys, hence the sort by record. A series without
    // usable points gets no entry at all, which is why `trend` below needs its fallback.
    if (points.length > 0) trends[seriesIndex] = points.sort((a, b) => a.recordIndex - b.recordIndex);
  });
  return {
    anomalies,
    trends,
    trend: trends[0] ?? [],
    hasStats: metrics.some(({ stats }) => stats),
    // Without `seriesIndex` the found index is compared with itself, so any series matches and the
    // earliest one placed wins.
    findAnomaly: (at: string, seriesIndex?: number) =>
      anomalies.find((found) => found.at === at && (seriesIndex ?? found.seriesIndex) === found.seriesIndex)?.anomaly,
    hasAnomalyAt: (at: string) => anomalies.some((found) => found.at === at),
  };
}

interface ReportStatsInput {
  metrics: readonly ReportStatsMetric[];
  /** The record keys, in the chart's order. */
  ats: readonly string[];
  distribution: ReportDistribution;
}

export function useReportStats({ metrics, ats, distribution }: ReportStatsInput) {
  const isEnabled = useReportStatsEnabled(distribution);
  // The arrays are compared by identity: a caller that builds new ones on each render gets a new
  // result each time.
  return useMemo(() => placeReportStats(isEnabled ? metrics : [], ats), [isEnabled, metrics, ats]);
}
