/*
 * Measures a figure and, once it is wider than its side margins, passes scale, axis and margin
 * settings to its `children` function. getChartSettings works in a fixed order: the value range
 * gives the ticks, the width of their text gives the left margin, and the margins decide how many
 * category labels fit. Until the first measurement the figure stays empty. The plot props also go
 * into PlotContext for the layers inside.
 */
import { range } from "es-toolkit";
import { type ReactNode, useCallback, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { formatToCompact } from "@/foundation/format/numbers";
import type { PlotProps } from "../chart.types";
import { ensureAxisRange, integerTicks, limitTicks, niceAxisMax } from "./axis";
import styles from "./Plot.module.css";
import { PlotContext, type PlotInteraction } from "./plot-context";

const DEFAULT_MARGIN = { top: 16, right: 16, bottom: 32, left: 48 };
const LABEL_LIMITS = { small: 7, medium: 14, large: 21 };
const MEDIUM_WIDTH = 800;
const LARGE_WIDTH = 1250;
const LINE_HEIGHT = 16;
/** A generous width of a digit in an axis label. */
const CHARACTER_WIDTH = 7;
const TICK_PADDING = 10;
const LABEL_GAP = 8;

const THEME = {
  text: { fontFamily: "inherit", fontSize: 12, fill: "var(--content-basic-secondary)" },
  grid: { line: { stroke: "var(--uifoundation-border-grid)" } },
};

/**
 * The longest line counts: "12K" and "1.5M" give 4 × 7 = 28. The leading 0 keeps an empty list
 * from giving -Infinity.
 */
const getTextWidth = (lines: string[]) => Math.max(0, ...lines.map(({ length }) => length)) * CHARACTER_WIDTH;

interface PlotFrameProps {
  plot: PlotProps & PlotInteraction;
  /** The category labels, in order. */
  labels: readonly string[];
  /** The largest value, for an axis without `maxValue`. */
  largestValue: number;
  children: (settings: ReturnType<typeof getChartSettings>) => ReactNode;
}

/** The settings that nivo's line and bar chart share. Both use the record index as category, since labels repeat. */
function getChartSettings({ plot, labels, largestValue }: Omit<PlotFrameProps, "children">, size: DOMRectReadOnly) {
  const { minValue = 0, defaultAxisCount = 5, formatLeftAxis = formatToCompact, markers = [] } = plot;
  const { maxBottomAxisValues = LABEL_LIMITS, formatBottomAxis = (label) => label } = plot;
  // Markers take part, so a marker at 100 above records of at most 80 still fits on the axis. An
  // explicit `maxValue` wins over this, even if it is lower.
  const fitted = niceAxisMax(Math.max(largestValue, ...markers.map(({ value }) => value)));
  const max = ensureAxisRange(minValue, plot.maxValue ?? fitted);
  const wholeTicks = plot.allowFractionalAxis ? undefined : integerTicks(minValue, max, defaultAxisCount);
  // Either the exact ticks or just their number, which leaves the choice of values to nivo. In the
  // second case only the label of `max` is measured for the margin.
  const valueTicks = wholeTicks ?? defaultAxisCount;
  const tickWidth = getTextWidth((wholeTicks ?? [max]).map((tick) => formatLeftAxis(tick)));

  const breakpoint = size.width >= LARGE_WIDTH ? "large" : size.width >= MEDIUM_WIDTH ? "medium" : "small";
  // A formatter can return one string or several lines, and both become an array. An index without
  // a label is formatted as an empty string.
  const getLines = (index: number | string) => [formatBottomAxis(labels[Number(index)] ?? "")].flat();
  // The first label stands for all of them, so a formatter should return the same number of lines
  // for each. The default tick joins its lines into one.
  const lineCount = plot.defaultTickComponent || labels.length === 0 ? 1 : getLines(0).length;
  const margin = {
    ...DEFAULT_MARGIN,
    left: Math.max(DEFAULT_MARGIN.left, tickWidth + TICK_PADDING),
    // Marker labels are beside the plot, where no record can be behind them.
    right: Math.max(DEFAULT_MARGIN.right, getTextWidth(markers.flatMap(({ label }) => label)) + LABEL_GAP),
    bottom: DEFAULT_MARGIN.bottom + (lineCount - 1) * LINE_HEIGHT,
    ...plot.defaultMargin,
  };
  // The first and the last label serve as samples. With 6 characters they need 6 × 7 + 8 = 50
  // pixels, so a width of 600 with side margins of 48 and 16 has room for 10; the default limit
  // for a small chart then lowers that to 7.
  const labelWidth = getTextWidth([...getLines(0), ...getLines(labels.length - 1)]) + LABEL_GAP;
  const fittingLabels = Math.max(1, Math.floor((size.width - margin.left - margin.right) / labelWidth));
  const labelLimit = Math.min(maxBottomAxisValues[breakpoint], fittingLabels);
  const renderTick = ({ x, value }: { x: number; value: number | string }) => (
    <text x={x} y={TICK_PADDING} className={styles.plot__tick}>
      {getLines(value).map((line, index) => (
        <tspan key={line} x={x} dy={index === 0 ? "1em" : LINE_HEIGHT}>
          {line}
        </tspan>
      ))}
    </text>
  );

  // A bottom margin of 0, which `defaultMargin` can set, leaves no room for labels and therefore
  // gives no category ticks.
  return {
    valueScale: { type: "linear", min: minValue, max, nice: false } as const,
    categoryTicks: margin.bottom === 0 ? [] : [...limitTicks(labelLimit, range(labels.length))],
    axisBottom: {
      tickSize: 0,
      tickPadding: TICK_PADDING,
      format: (index: number | string) => getLines(index).join(" "),
      ...(!plot.defaultTickComponent && { renderTick }),
    },
    common: {
      width: size.width,
      height: size.height,
      margin,
      theme: THEME,
      role: "presentation",
      // Hover, focus and transitions are the layers' own.
      isInteractive: false,
      animate: false,
      enableGridX: false,
      gridYValues: valueTicks,
      axisLeft: {
        tickSize: 0,
        tickPadding: TICK_PADDING,
        tickValues: valueTicks,
        format: (value: number) => formatLeftAxis(value),
      },
    },
  };
}

/** Measures the room of a chart, and gives it its axes and margins. */
export function PlotFrame({ children, ...chart }: PlotFrameProps) {
  const [size, setSize] = useState<DOMRectReadOnly>();
  // Must keep its identity: React would detach and attach a new ref callback on each render, and
  // the observation would start over.
  const ref = useCallback((element: Element | null) => sharedResizeObserver.observe(element, setSize), []);
  const { ariaLabel, height = "300px" } = chart.plot;
  const settings = size && getChartSettings(chart, size);
  const hasRoom = settings && size.width > settings.common.margin.left + settings.common.margin.right;
  return (
    <figure ref={ref} aria-label={ariaLabel} className={styles.plot} style={{ height }}>
      <PlotContext value={chart.plot}>{hasRoom && children(settings)}</PlotContext>
    </figure>
  );
}
