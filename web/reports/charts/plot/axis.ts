import { isFiniteNumber } from "@/foundation/format/numbers";
import type { ReportChartSeries } from "../chart.types";

export const recordValue = (value: unknown): number => (isFiniteNumber(value) ? value : 0);

/** The largest sum of the series' values at one position. */
export function largestStackTotal(series: readonly ReportChartSeries<unknown>[]): number {
  const totals: number[] = [];
  for (const { records } of series) {
    records.forEach(({ value }, index) => {
      totals[index] = (totals[index] ?? 0) + recordValue(value);
    });
  }
  return totals.reduce((largest, total) => Math.max(largest, total), 0);
}

const powerOfTenBelow = (value: number) => 10 ** Math.floor(Math.log10(value));

/** A round number above the value: 37 gives 40, 100 gives 200. */
export function niceAxisMax(value: number): number {
  if (value === 0 || !Number.isFinite(value)) return 0;
  if (value <= 10) return 10;
  const power = powerOfTenBelow(value);
  return (Math.floor(value / power) + 1) * power;
}

/** Like `niceAxisMax`, but no share of a whole needs more than 100. */
export const nicePercentAxisMax = (value: number): number =>
  value > 100 ? niceAxisMax(value) : Math.min(100, niceAxisMax(value));

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400];
const DURATION_STEPS = [
  ...[5, 10, 15, 20, 30],
  ...[1, 2, 3, 4, 5, 10, 15, 20, 30].map((minutes) => minutes * MINUTE),
  ...[1, 2, 3, 4, 6, 8, 12].map((hours) => hours * HOUR),
];

/** Like `niceAxisMax` for seconds: three steps of a round duration, which `integerTicks` then finds. */
export const niceDurationAxisMax = (seconds: number): number =>
  3 * (DURATION_STEPS.find((step) => 3 * step > seconds) ?? (Math.floor(seconds / 3 / DAY) + 1) * DAY);

/** The top of an axis that isn't empty. */
export const ensureAxisRange = (min: number, max: number): number =>
  Number.isFinite(max) && max > min ? max : min + 10;

export function integerTicks(min: number, max: number, count = 2): number[] | undefined {
  const span = Math.abs(max - min);
  if (span === 0 || !Number.isFinite(span)) return undefined;
  const intervals = span <= 5 ? span : ([3, 4, 5, 2].find((n) => span % n === 0) ?? Math.max(1, count - 1));
  const step = Math.max(1, Math.floor(span / intervals));
  return Array.from({ length: Math.floor(span / step) + 1 }, (_, index) => min + index * step);
}

export function everyNth<Item>(n: number, items: readonly Item[]): Item[] {
  if (!Number.isFinite(n) || n <= 0) throw new Error("everyNth accepts only a finite positive number");
  return items.filter((_, index) => index % n === 0);
}

/** Thins the values evenly to at most `limit`; 0 means no limit. */
export function limitTicks<Item>(limit: number, values: readonly Item[]): readonly Item[] {
  return values.length === 0 || limit === 0 ? values : everyNth(Math.ceil(values.length / limit), values);
}

export interface PlotPoint {
  x: number;
  y: number;
}

/** Sorts the points and extends their first and last segment to the edges of the plot. */
export function extendToEdges(points: readonly PlotPoint[], width: number): PlotPoint[] {
  const sorted = points.toSorted((a, b) => a.x - b.x);
  const project = (x: number, end?: PlotPoint, next?: PlotPoint) =>
    end && next && end.x !== next.x ? [{ x, y: end.y + ((next.y - end.y) / (next.x - end.x)) * (x - end.x) }] : [];
  const [first, last] = [sorted[0], sorted.at(-1)];
  return [
    ...(first && first.x > 0 ? project(0, first, sorted[1]) : []),
    ...sorted,
    ...(last && last.x < width ? project(width, last, sorted.at(-2)) : []),
  ];
}

/**
 * Keeps the lowest and the highest point of each of `columns` stretches, so that a long line keeps its shape. The `x`
 * of a kept point is its index.
 */
export function thinPoints(points: readonly { y: number | null }[], columns: number) {
  const size = points.length > columns * 2 ? Math.ceil(points.length / columns) : 1;
  const thinned: { x: number; y: number | null }[] = [];
  const read = (index: number) => points[index]?.y ?? null;
  for (let start = 0; start < points.length; start += size) {
    let lowest = start;
    let highest = start;
    for (let index = start + 1; index < start + size; index++) {
      if ((read(index) ?? Infinity) < (read(lowest) ?? Infinity)) lowest = index;
      if ((read(index) ?? -Infinity) > (read(highest) ?? -Infinity)) highest = index;
    }
    for (const x of new Set([Math.min(lowest, highest), Math.max(lowest, highest)])) thinned.push({ x, y: read(x) });
  }
  return thinned;
}

/** The top of an axis of conversion rates, which are percentages. */
export function conversionAxisMax(max: number): number {
  if (max <= 0) return 1;
  const rough = max / 5;
  const power = powerOfTenBelow(rough);
  const n = rough / power;
  const step = power * (n < 1.5 ? 1 : n < 3 ? 2 : n < 7 ? 5 : 10);
  return Math.min(100, Number((step * Math.ceil(max / step)).toPrecision(12)));
}

export const conversionAxisDecimals = (top: number): number =>
  Math.min(4, Math.max(1, Math.ceil(-Math.log10(top / 5))));
