import { DEFAULT_SERIES_COLOR } from "../chart-colors";

export interface HeatMapDataPoint {
  x: string;
  y: string;
  /** Null for an empty cell. */
  value: number | null;
  date: string;
  time: string;
}

function isValid(date: string, time: string): boolean {
  try {
    Temporal.PlainDateTime.from(`${date}T${time}`);
    return true;
  } catch {
    return false;
  }
}

/** The cells of an hourly result. An hour without a count is empty; malformed keys are dropped. */
export function toHeatMapPoints<Figures>(
  records: Record<string, Figures>,
  getValue: (record: Figures) => number | null | undefined,
): HeatMapDataPoint[] {
  return Object.entries(records).flatMap(([at, record]) => {
    const [date = "", zonedTime = ""] = at.split("T");
    const [time = ""] = zonedTime.split(/[Z+-]/);
    return isValid(date, time) ? [{ x: date, y: time, value: getValue(record) || null, date, time }] : [];
  });
}

export const EMPTY_CELL_COLOR = "var(--ui-foundation-surface-no-data)";

/** Mixed with the empty color, so that more is stronger on both themes. */
export const HEAT_MAP_PALETTE = [18, 34, 50, 66, 83, 100].map(
  (share) => `color-mix(in srgb, ${DEFAULT_SERIES_COLOR} ${share}%, ${EMPTY_CELL_COLOR})`,
);

export interface SequentialColorScale {
  type: "sequential";
  minValue: number;
  maxValue: number;
  /** From a position between 0 and 1 to a color. */
  interpolator: (position: number) => string;
}

export function createSequentialColorScale(
  palette: readonly string[],
  minValue: number,
  maxValue: number,
  fallback: string,
): SequentialColorScale {
  const interpolator = (position: number) =>
    palette[position === 1 ? palette.length - 1 : Math.floor(position * palette.length)] ?? fallback;
  return { type: "sequential", minValue, maxValue, interpolator };
}

/** The shade of a count between the smallest and the largest of its map. */
export function getHeatColor(value: number | null | undefined, minValue: number, maxValue: number): string {
  if (!value) return EMPTY_CELL_COLOR;
  const { interpolator } = createSequentialColorScale(HEAT_MAP_PALETTE, minValue, maxValue, EMPTY_CELL_COLOR);
  return interpolator(maxValue === minValue ? 1 : (value - minValue) / (maxValue - minValue));
}

export interface HeatMapCell {
  color: string;
  data: { dataPoint: HeatMapDataPoint };
}

/** One row per hour and one column per day. An hour that the data lacks, as on a change of clocks, is empty. */
export function layOutHeatMap(points: readonly HeatMapDataPoint[]) {
  const days = [...new Set(points.map(({ x }) => x))].sort();
  const hours = [...new Set(points.map(({ y }) => y))].sort();
  const values = points.flatMap(({ value }) => value || []);
  const [minValue, maxValue] = [Math.min(...values), Math.max(0, ...values)];

  const byKey = new Map(points.map((point) => [`${point.x}T${point.y}`, point]));
  const rows = hours.map((y) =>
    days.map((x): HeatMapCell => {
      const dataPoint = byKey.get(`${x}T${y}`) ?? { x, y, value: null, date: x, time: y };
      return { color: getHeatColor(dataPoint.value, minValue, maxValue), data: { dataPoint } };
    }),
  );
  return { days, hours, rows, minValue, maxValue };
}
