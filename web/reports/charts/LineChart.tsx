/*
 * Draws one line per series, leaving nivo the scales, grid and axes while a custom layer paints
 * lines, areas and points. `LineChart` gives nivo thinned points under index ids and passes its
 * own props to the layer through context. Positions are always indices into the full, unthinned
 * data, so hovering, tooltips and descriptions look records up there and not in what was drawn.
 */
import { Line, type LineCustomSvgLayerProps } from "@nivo/line";
import { clamp, maxBy, minBy, range } from "es-toolkit";
import { createContext, type ReactNode, use, useId, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { formatNumber, isFiniteNumber } from "@/foundation/format/numbers";
import type { PlotProps, RecordPosition } from "./chart.types";
import { getSeriesColor } from "./chart-colors";
import { recordValue, thinPoints } from "./plot/axis";
import styles from "./plot/Plot.module.css";
import { PlotFrame } from "./plot/PlotFrame";
import { PlotLayers } from "./plot/PlotLayers";
import { type PlotGeometry, usePlot } from "./plot/plot-context";
import { FadeGradient } from "./plot/TrendOverlay";

/** Points of the same position share a category, whatever their labels. A `y` of null is a gap. */
export interface LineSeries {
  /**
   * Read out by screen readers. Two series may share it, since nivo is given the series index
   * instead.
   */
  id: string;
  data: { x: string; y: number | null }[];
}

export interface LineChartProps extends PlotProps {
  data: LineSeries[];
  tooltipRenderer?: (point: RecordPosition & { x: string; y: number; color: string }) => ReactNode;
  /** By default, points are shown while there is room for them. */
  enableLinePoints?: boolean;
  enableArea?: boolean;
  areaFillStyle?: "gradient" | "solid";
  curve?: "linear" | "monotoneX";
  /** Lets the pointer move into the tooltip, for one with a link. */
  isTooltipInteractive?: boolean;
}

/** The id is the series index, as a string: nivo drops a series whose id is 0. */
type IndexedSeries = { id: string; data: { x: number; y: number | null }[] };

/** Longer lines are thinned: a screen couldn't show more, and hovering still finds every record. */
const MAX_COLUMNS = 400;
/**
 * Up to 45 records get a circle each; from 46 on, only the line shows, unless `enableLinePoints`
 * decides.
 */
const MAX_POINTS = 45;

/**
 * nivo calls a custom layer with its own props only, so the chart's props reach `Lines` this way.
 */
const LineContext = createContext<LineChartProps>({ data: [] });

function Lines(layer: LineCustomSvgLayerProps<IndexedSeries>) {
  const { series, xScale, yScale, innerWidth, innerHeight, lineGenerator } = layer;
  const { colors, dimAllRecords, highlightedRecord } = usePlot();
  const { data, enableLinePoints, enableArea, areaFillStyle } = use(LineContext);
  // Gradients are referred to by id across the whole page, so each chart needs a prefix of its
  // own.
  const id = useId();
  // Counted on the full data, since the thinned lines have fewer points than there are records.
  // The 0 covers a chart without series, where `Math.max` would give -Infinity.
  const recordCount = Math.max(0, ...data.map((line) => line.data.length));

  // Gives undefined for a gap or an index past the end of a shorter series. Callers rely on that,
  // both to filter candidates and to draw nothing.
  function locate({ seriesIndex, recordIndex }: RecordPosition) {
    const value = data[seriesIndex]?.data[recordIndex]?.y;
    return isFiniteNumber(value) ? { x: xScale(recordIndex), y: yScale(value) } : undefined;
  }
  const geometry: PlotGeometry = {
    width: innerWidth,
    height: innerHeight,
    seriesCount: data.length,
    recordCount,
    toY: yScale,
    locate,
    // Inverts the linear x scale, then takes the series whose point in that column is closest in
    // height. With 11 records on 500 pixels, an x of 130 is 2.6 steps and rounds to record 3.
    // Series with a gap there are left out, and a column of nothing but gaps gives undefined.
    findRecord({ x, y }) {
      const recordIndex = clamp(Math.round((x / innerWidth) * (recordCount - 1)), 0, recordCount - 1);
      const candidates = range(data.length).map((seriesIndex) => ({ seriesIndex, recordIndex }));
      return minBy(candidates.filter(locate), (position) => Math.abs((locate(position)?.y ?? 0) - y));
    },
  };

  function renderPoint(position: RecordPosition, radius: number) {
    const point = locate(position);
    const stroke = getSeriesColor(position.seriesIndex, colors);
    return (
      point && (
        <circle
          key={position.recordIndex}
          cx={point.x}
          cy={point.y}
          r={radius}
          stroke={stroke}
          className={styles.plot__point}
        />
      )
    );
  }
  // The rule needs only the record index, so it would show even where the point itself is a gap.
  function renderActive(position: RecordPosition) {
    const x = xScale(position.recordIndex);
    return (
      <>
        <line x1={x} x2={x} y2={innerHeight} className={styles.cursor__rule} />
        {renderPoint(position, 4.5)}
      </>
    );
  }

  // A highlighted record dims every line, its own included. Its point is drawn after the lines and
  // outside their groups, which keeps it at full strength.
  const isDimmed = dimAllRecords || highlightedRecord !== undefined;
  return (
    <PlotLayers geometry={geometry} renderActive={renderActive}>
      {/* The first series is the current one, and goes on top. */}
      {series
        .toSorted((a, b) => Number(b.id) - Number(a.id))
        .map(({ id: seriesId, data: points }) => {
          const seriesIndex = Number(seriesId);
          const color = getSeriesColor(seriesIndex, colors);
          const positions = points.map(({ position }) => position);
          // The area reuses this path: from the end of the line it drops to the bottom of the
          // plot, runs back to the first x and closes. An empty path therefore gets no area.
          const path = lineGenerator(positions) ?? "";
          const isGradient = areaFillStyle === "gradient";
          return (
            <g
              key={seriesIndex}
              className={classNames(styles.plot__record, isDimmed && styles["plot__record--dimmed"])}
            >
              {enableArea && isGradient && <FadeGradient id={`${id}-${seriesIndex}`} color={color} />}
              {enableArea && path && (
                <path
                  d={`${path}V${innerHeight}H${positions[0]?.x}Z`}
                  fill={isGradient ? `url(#${id}-${seriesIndex})` : color}
                  fillOpacity={isGradient ? 1 : 0.15}
                />
              )}
              <path
                d={path}
                data-testid="line"
                stroke={color}
                strokeWidth={recordCount > MAX_COLUMNS ? 1 : 2}
                className={styles.plot__line}
              />
              {(enableLinePoints ?? recordCount <= MAX_POINTS) &&
                points.map((point) => renderPoint({ seriesIndex, recordIndex: point.data.x }, 3))}
            </g>
          );
        })}
      {highlightedRecord && renderPoint(highlightedRecord, 6)}
    </PlotLayers>
  );
}

/**
 * The order is the painting order, so lines cover the grid and the axes. Kept outside the
 * component to stay the same array between renders.
 */
const LAYERS = ["grid", "axes", Lines] as const;

export function LineChart(props: LineChartProps) {
  const { data, tooltipRenderer, colors, curve = "linear", isTooltipInteractive = false, formatLeftAxis } = props;
  const { lines, labels, largestValue } = useMemo(() => {
    const indexed = data.map((line, index) => ({
      id: String(index),
      data: thinPoints(line.data, MAX_COLUMNS),
    }));
    // The longest series decides how many labels there are, and the first one names them as far as
    // it reaches. With 28 days against a comparison of 31, labels 0 to 27 come from the first
    // series and 28 to 30 from the comparison.
    const longest = maxBy(data, (line) => line.data.length)?.data ?? [];
    // The thinned points are enough for the largest value, because thinning keeps the peaks.
    return {
      lines: indexed,
      labels: longest.map(({ x }, index) => data[0]?.data[index]?.x ?? x),
      largestValue: Math.max(0, ...indexed.flatMap((line) => line.data.map(({ y }) => recordValue(y)))),
    };
  }, [data]);

  // Resolves a position against the full data. The label is that of the series' own point, which
  // in a comparison can differ from the one on the axis.
  function read(position: RecordPosition) {
    const point = data[position.seriesIndex]?.data[position.recordIndex];
    return {
      ...position,
      x: point?.x ?? "",
      y: recordValue(point?.y),
      color: getSeriesColor(position.seriesIndex, colors),
    };
  }
  function describe(position: RecordPosition) {
    const { x, y } = read(position);
    return `${data[position.seriesIndex]?.id}, ${x}: ${(formatLeftAxis ?? formatNumber)(y)}`;
  }
  const renderTooltip = tooltipRenderer && ((position: RecordPosition) => tooltipRenderer(read(position)));
  // A single record stands in the middle.
  const [min, max] = labels.length > 1 ? [0, labels.length - 1] : [-1, 1];

  return (
    <LineContext value={props}>
      <PlotFrame plot={{ ...props, describe, renderTooltip, isTooltipInteractive }} {...{ labels, largestValue }}>
        {({ common, valueScale, axisBottom, categoryTicks }) => (
          <Line<IndexedSeries>
            {...common}
            data={lines}
            curve={curve}
            xScale={{ type: "linear", min, max, nice: false }}
            yScale={valueScale}
            axisBottom={{ ...axisBottom, tickValues: categoryTicks }}
            layers={LAYERS}
          />
        )}
      </PlotFrame>
    </LineContext>
  );
}
