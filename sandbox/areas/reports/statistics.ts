import { mapValues, mean, meanBy, round, sumBy } from "es-toolkit";
import type { ReportAnomaly, ReportStats } from "@/services/reports/reports.types";

/** An anomaly is this many standard deviations from the average, and at least this many percent. */
const MIN_DEVIATIONS = 2;
const MIN_PERCENT = 40;
const MIN_POINTS = 3;

interface Point {
  key: string;
  index: number;
  value: number;
}

function findAnomalies(points: Point[]): Record<string, ReportAnomaly> {
  const average = meanBy(points, ({ value }) => value);
  const deviation = Math.sqrt(meanBy(points, ({ value }) => (value - average) ** 2));
  const anomalies: Record<string, ReportAnomaly> = {};
  for (const { key, value } of points) {
    const percent = ((value - average) / average) * 100;
    if (Math.abs(value - average) > MIN_DEVIATIONS * deviation && Math.abs(percent) >= MIN_PERCENT) {
      anomalies[key] = { rel_value: round(percent, 1), direction: percent < 0 ? "negative" : "positive" };
    }
  }
  return anomalies;
}

/** The least-squares line through the points, at every key. */
function fitTrend(points: Point[], keys: string[]): Record<string, number> {
  const [x, y] = [mean(points.map(({ index }) => index)), mean(points.map(({ value }) => value))];
  const slope =
    sumBy(points, ({ index, value }) => (index - x) * (value - y)) / sumBy(points, ({ index }) => (index - x) ** 2);
  return Object.fromEntries(keys.map((key, index) => [key, round(Math.max(0, y + slope * (index - x)), 2)]));
}

/** The values of one bucket by metric. A metric without a measurement there, such as an average of nothing, is undefined. */
export type MetricValues = Record<string, number | undefined>;

export function computeStatistics(buckets: [key: string, values: MetricValues][]): ReportStats {
  const keys = buckets.map(([key]) => key);
  const series: Record<string, Point[]> = {};
  for (const [index, [key, values]] of buckets.entries()) {
    for (const [metric, value] of Object.entries(values)) {
      series[metric] ??= [];
      if (value !== undefined) series[metric].push({ key, index, value });
    }
  }
  const measured = Object.fromEntries(Object.entries(series).filter(([, points]) => points.length >= MIN_POINTS));
  return {
    anomalies: mapValues(measured, findAnomalies),
    trend: mapValues(measured, (points) => ({ values: fitTrend(points, keys) })),
  };
}
