/*
 * Stacks the SVG layers of a chart, where later elements are painted over earlier ones. The
 * chart's own shapes come in as `children`; trends, anomalies and markers come from usePlot and
 * are placed through `geometry`, which turns records and values into coordinates. Markers follow
 * the cursor's rectangle, so that it does not cover those with a click handler.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import type { ChartMarker, RecordPosition } from "../chart.types";
import { getSeriesColor } from "../chart-colors";
import styles from "./Plot.module.css";
import { PlotCursor } from "./PlotCursor";
import { type PlotGeometry, usePlot } from "./plot-context";
import { TrendOverlay } from "./TrendOverlay";

const LABEL_LINE_HEIGHT = 16;
/**
 * PlotFrame reserves 8 pixels beside the estimated text width, so this offset leaves 2 to spare.
 */
const LABEL_GAP = 6;

/**
 * `y` is never negative: a marker above an explicit axis maximum is drawn along the top edge
 * instead of outside the plot.
 */
function MarkerLine({ marker, y, length }: { marker: ChartMarker; y: number; length: number }) {
  const { value, label, highlighted, onClick } = marker;
  const lines = [label].flat();
  return (
    <g
      data-testid="chart-marker"
      transform={`translate(0,${y})`}
      className={classNames(
        styles.marker,
        highlighted && styles["marker--highlighted"],
        onClick && styles["marker--clickable"],
      )}
      {...(onClick && { onClick: () => onClick(value) })}
    >
      <line x2={length} className={styles.marker__line} />
      <text className={styles.marker__label}>
        {lines.map((line, index) => (
          <tspan key={line} x={length + LABEL_GAP} dy={index === 0 ? 0 : LABEL_LINE_HEIGHT}>
            {line}
          </tspan>
        ))}
      </text>
    </g>
  );
}

function Trends({ geometry }: { geometry: PlotGeometry }) {
  // `trend` is the short form for series 0 and is ignored when `trends` is given.
  const { trend = [], trends = { 0: trend }, colors } = usePlot();
  return Object.entries(trends).map(([index, values]) => {
    // An index beyond the last series falls back to series 0 for both position and color, as 2
    // does in a chart with two series.
    const seriesIndex = Number(index) < geometry.seriesCount ? Number(index) : 0;
    // A trend value whose record cannot be located gets NaN as its x, and the filter then drops
    // it.
    const points = values
      .map(({ recordIndex, value }) => ({
        x: geometry.locate({ seriesIndex, recordIndex })?.x ?? Number.NaN,
        y: geometry.toY(value),
      }))
      .filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y));
    // The areas share one full opacity, so two trends get 0.5 each and stay readable where they
    // overlap.
    return (
      <TrendOverlay
        key={index}
        points={points}
        innerWidth={geometry.width}
        innerHeight={geometry.height}
        areaOpacity={1 / Object.keys(trends).length}
        color={getSeriesColor(seriesIndex, colors)}
      />
    );
  });
}

interface PlotLayersProps {
  geometry: PlotGeometry;
  /** Marks the record under the pointer or the keyboard. */
  renderActive: (position: RecordPosition) => ReactNode;
  /** The bars or lines. */
  children: ReactNode;
}

/** The records between their trends below and their anomalies, cursor and markers above. */
export function PlotLayers({ geometry, renderActive, children }: PlotLayersProps) {
  const { svgDefs, anomalies = [], markers = [], isInteractive = true } = usePlot();
  return (
    <>
      {svgDefs && <defs>{svgDefs}</defs>}
      <Trends geometry={geometry} />
      {children}
      {anomalies.map((anomaly) => {
        const point = geometry.locate(anomaly);
        // An anomaly can refer to a record that the plot does not have, and is then left out.
        if (!point) return null;
        return (
          <g
            key={`${anomaly.seriesIndex} ${anomaly.at}`}
            data-testid="anomaly"
            transform={`translate(${point.x},${point.y})`}
          >
            <circle r={10} className={styles.anomaly__halo} />
            <circle r={6} className={styles.anomaly__ring} />
            <circle r={4} className={styles.anomaly__dot} />
          </g>
        );
      })}
      {isInteractive && <PlotCursor geometry={geometry} renderActive={renderActive} />}
      {markers.map((marker) => (
        <MarkerLine
          key={marker.value}
          marker={marker}
          y={Math.max(0, geometry.toY(marker.value))}
          length={geometry.width}
        />
      ))}
    </>
  );
}
