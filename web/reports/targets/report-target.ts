import { maxBy, minBy, round as roundTo } from "es-toolkit";
import type { ReportDistribution, ReportTarget } from "@/services/reports/reports.types";
import type { ChartMarker } from "../charts/chart.types";

export interface ReportPoint {
  value: number;
  at: string;
}

export interface BestWorst {
  best?: ReportPoint;
  worst?: ReportPoint;
  /** The points are from several years, as in a comparison with the previous one, so a day alone doesn't name them. */
  withYear: boolean;
}

/** A target in the terms of one bucket of a chart. */
export interface ResolvedTarget extends ReportTarget {
  /** The stored value times this is `value`. */
  scale: number;
}

/** A `count` (or a sum) grows with its bucket; an average in `seconds` and a rate in `percent` don't. */
export type TargetUnit = "count" | "seconds" | "percent";

const BUCKET_DAYS: Record<ReportDistribution, number> = {
  hour: 1 / 24,
  "day-hours": 1 / 24,
  day: 1,
  month: 30,
  year: 365,
};

export const OPERATOR_SIGNS: Record<ReportTarget["operator"], string> = { gte: "≥", lte: "≤" };

export function resolveReportTarget(
  target: ReportTarget | undefined,
  { unit, distribution, round = false }: { unit: TargetUnit; distribution: ReportDistribution; round?: boolean },
): ResolvedTarget | undefined {
  if (!target) return undefined;
  const scale = unit === "count" ? BUCKET_DAYS[distribution] : 1;
  return { operator: target.operator, value: roundTo(target.value * scale, round ? 0 : 2), scale };
}

/** The best point is the highest, or the lowest under an upper limit. Of equal points the first counts. */
export function computeBestWorst(target: ReportTarget | undefined, points: ReportPoint[]): BestWorst {
  const highest = maxBy(points, ({ value }) => value);
  const lowest = minBy(points, ({ value }) => value);
  const withYear = new Set(points.map(({ at }) => at.slice(0, 4))).size > 1;
  const [best, worst] = target?.operator === "lte" ? [lowest, highest] : [highest, lowest];
  return { best, worst, withYear };
}

/** The target that a chart shows as a line. One of 0 would lie on the axis. */
export const useChartTarget = (target: ResolvedTarget | undefined) => (target?.value ? target : undefined);

export const buildTargetMarkers = (target: ReportTarget | undefined, highlighted: boolean): ChartMarker[] =>
  target ? [{ value: target.value, label: "Target", highlighted }] : [];
