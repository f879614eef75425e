/*
 * Draws grouped or stacked bars, with nivo computing the layout and a custom layer painting the
 * shapes. `ReportBarChart` first rewrites its rows so that series and categories are known by
 * index alone, then `Bars` reads those indices back from each computed bar to find, shade, dim and
 * color it. Labels and series names come back in only for the axis, tooltips and descriptions, so
 * two categories with the same label stay separate.
 */
import { Bar, type BarCustomLayerProps, type BarDatum, type ComputedBarDatum } from "@nivo/bar";
import { groupBy, minBy, sum } from "es-toolkit";
import { type ReactNode, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { formatNumber } from "@/foundation/format/numbers";
import type { ChartActivationEvent, PlotProps, RecordPosition } from "./chart.types";
import { getSeriesColor } from "./chart-colors";
import { recordValue } from "./plot/axis";
import styles from "./plot/Plot.module.css";
import { PlotFrame } from "./plot/PlotFrame";
import { PlotLayers } from "./plot/PlotLayers";
import { type PlotGeometry, usePlot } from "./plot/plot-context";

interface ReportBarChartProps extends PlotProps {
  /** One row per category. A row that lacks a key has no bar for it. */
  data: BarDatum[];
  /** The fields that hold the values, one per series. */
  keys: string[];
  /** The field that holds the category. */
  indexBy: string;
  /** What screen readers call the series; the keys by default. */
  seriesNames?: string[];
  /**
   * Also changes the largest value, which becomes the sum of a row instead of its highest bar, and
   * removes the default gap between bars.
   */
  stacked?: boolean;
  /** The share of a category's width that stays empty. */
  padding?: number;
  /** Pixels between the bars of one category. */
  innerPadding?: number;
  tooltipRenderer?: (indexValue: string, position: RecordPosition) => ReactNode;
  /**
   * Its presence also lets the pointer enter the tooltip.
   */
  onBarClick?: (position: RecordPosition, event: ChartActivationEvent) => void;
}

type ComputedBar = ComputedBarDatum<BarDatum>;

const CORNER_RADIUS = 4;
const BAND_PADDING = 4;
/** With less room for each bar, the gaps between them would leave only hairlines. */
const MIN_SPACED_BAR_WIDTH = 8;

/**
 * Works only because the rows given to nivo use the series index as key and the row index as
 * category, both as strings.
 */
const getPosition = ({ data }: ComputedBar) => ({ seriesIndex: Number(data.id), recordIndex: Number(data.indexValue) });
/**
 * Zero inside the span, otherwise the pixels to its nearer end. For a bar from 100 to 120, 90 and
 * 130 are both 10 away and 110 is 0 away.
 */
const distance = (value: number, start: number, length: number) => Math.max(0, start - value, value - start - length);

/**
 * Goes up the left side, around the top and down the right side; the bottom corners stay square.
 * The radius is capped so that the curves never outgrow the bar: a width of 6 allows 3, a height
 * of 2 allows 2. A radius of 0 turns the same path into a plain rectangle.
 */
function getBarPath({ x, y, width, height }: ComputedBar, isTop: boolean): string {
  const r = isTop ? Math.min(CORNER_RADIUS, width / 2, height) : 0;
  return `M${x},${y + height}V${y + r}q0,${-r} ${r},${-r}h${width - 2 * r}q${r},0 ${r},${r}V${y + height}Z`;
}

function Bars({ bars: allBars, yScale, innerWidth, innerHeight }: BarCustomLayerProps<BarDatum>) {
  const { colors, dimAllRecords, highlightedRecord, columnHover } = usePlot();
  // A key that its row lacks has no value here. Dropping it keeps the pointer from finding a bar
  // that isn't there.
  const bars = allBars.filter(({ data }) => data.value !== null && data.value !== undefined);
  const columns = groupBy(bars, (bar) => getPosition(bar).recordIndex);
  const findBar = ({ seriesIndex, recordIndex }: RecordPosition) =>
    columns[recordIndex]?.find((bar) => getPosition(bar).seriesIndex === seriesIndex);

  // `seriesCount` covers just the series that have a bar. `recordCount` is the highest column with
  // a bar plus one: bars in columns 0 and 4 give 5, and no bars give 0.
  const geometry: PlotGeometry = {
    width: innerWidth,
    height: innerHeight,
    seriesCount: new Set(bars.map(({ data }) => data.id)).size,
    recordCount: Math.max(-1, ...Object.keys(columns).map(Number)) + 1,
    toY: (value) => Number(yScale(value)),
    locate(position) {
      const bar = findBar(position);
      return bar && { x: bar.x + bar.width / 2, y: bar.y };
    },
    // Horizontal distance picks the slot first, then vertical distance picks within it. Stacked
    // bars share one x, so the height chooses the segment; grouped bars each have their own x, so
    // the height of the pointer doesn't matter.
    findRecord({ x, y }) {
      const nearestX = minBy(bars, (bar) => distance(x, bar.x, bar.width))?.x;
      const stack = bars.filter((bar) => bar.x === nearestX);
      const nearest = minBy(stack, (bar) => distance(y, bar.y, bar.height));
      return nearest && getPosition(nearest);
    },
  };

  function renderActive(position: RecordPosition) {
    // A column's bars or the single one, as a list either way. The band reaches 4 pixels past them
    // on both sides: a bar from 100 to 120 is shaded from 96 to 124.
    const shaded = (columnHover ? columns[position.recordIndex] : [findBar(position) ?? []].flat()) ?? [];
    const left = Math.min(...shaded.map(({ x }) => x)) - BAND_PADDING;
    const right = Math.max(...shaded.map(({ x, width }) => x + width)) + BAND_PADDING;
    return (
      <rect x={left} width={right - left} height={innerHeight} rx={CORNER_RADIUS} className={styles.cursor__band} />
    );
  }

  // Stays undefined when the highlighted position has no bar, and then it dims nothing.
  const highlighted = highlightedRecord && findBar(highlightedRecord);
  return (
    <PlotLayers geometry={geometry} renderActive={renderActive}>
      {bars.map((bar) => {
        // Nothing to paint, but the bar stays in `bars`, so the pointer can still find a value of
        // 0.
        if (bar.height <= 0) return null;
        const { seriesIndex, recordIndex } = getPosition(bar);
        // y grows downwards, so a smaller y at the same x is a segment further up. Segments
        // without height are ignored, or an invisible one would take the rounding from the visible
        // top.
        const isTop = !columns[recordIndex]?.some(({ x, y, height }) => x === bar.x && y < bar.y && height > 0);
        const isDimmed = dimAllRecords || (highlighted && highlighted !== bar);
        return (
          <path
            key={bar.key}
            data-testid="bar"
            d={getBarPath(bar, isTop)}
            fill={getSeriesColor(seriesIndex, colors)}
            className={classNames(styles.plot__record, isDimmed && styles["plot__record--dimmed"])}
          />
        );
      })}
    </PlotLayers>
  );
}

const LAYERS = ["grid", "axes", Bars] as const;

export function ReportBarChart(props: ReportBarChartProps) {
  const { data, keys, indexBy, seriesNames = keys, stacked = false, tooltipRenderer, onBarClick } = props;
  // Explicit undefined falls back to these defaults too, so a parent can pass its optional props
  // straight on. The gap is given up below when bars get narrow: 600 pixels for 31 rows of 3 keys
  // is about 6.5 per bar, under the 8 required.
  const { padding = data.length > 14 ? 0.25 : 0.45, innerPadding = stacked || data.length > 31 ? 0 : 2 } = props;
  const { rows, labels, largestValue } = useMemo(() => {
    const getHeights = (row: BarDatum) => keys.map((key) => recordValue(row[key]));
    return {
      rows: data.map((row, index): BarDatum => {
        // `in` separates a missing key, which gets no entry and so no bar, from a key that is
        // present but holds null, which goes through `recordValue`.
        const values = keys.flatMap((key, seriesIndex) => (key in row ? [[seriesIndex, recordValue(row[key])]] : []));
        return { ...Object.fromEntries(values), index: String(index) };
      }),
      labels: data.map((row) => String(row[indexBy])),
      largestValue: Math.max(0, ...data.flatMap((row) => (stacked ? sum(getHeights(row)) : getHeights(row)))),
    };
  }, [data, keys, indexBy, stacked]);

  const plot = {
    ...props,
    // Reads the rewritten rows, where the series index itself is the key.
    describe({ seriesIndex, recordIndex }: RecordPosition) {
      const value = (props.formatLeftAxis ?? formatNumber)(recordValue(rows[recordIndex]?.[seriesIndex]));
      return `${seriesNames[seriesIndex]}, ${labels[recordIndex]}: ${value}`;
    },
    renderTooltip:
      tooltipRenderer && ((position: RecordPosition) => tooltipRenderer(labels[position.recordIndex] ?? "", position)),
    onActivate: onBarClick,
    isTooltipInteractive: onBarClick !== undefined,
  };

  return (
    <PlotFrame {...{ plot, labels, largestValue }}>
      {({ common, valueScale, axisBottom, categoryTicks }) => (
        <Bar
          {...common}
          {...{ padding, valueScale }}
          innerPadding={common.width / (data.length * keys.length) < MIN_SPACED_BAR_WIDTH ? 0 : innerPadding}
          data={rows}
          keys={keys.map((_, seriesIndex) => String(seriesIndex))}
          indexBy="index"
          indexScale={{ type: "band", round: false }}
          groupMode={stacked ? "stacked" : "grouped"}
          enableLabel={false}
          axisBottom={{ ...axisBottom, tickValues: categoryTicks.map(String) }}
          layers={LAYERS}
        />
      )}
    </PlotFrame>
  );
}
