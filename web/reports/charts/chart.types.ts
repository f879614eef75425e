import type { KeyboardEvent, MouseEvent, ReactNode } from "react";
import type { ReportAnomaly } from "@/services/reports/reports.types";

export interface RecordPosition {
  seriesIndex: number;
  recordIndex: number;
}

export interface ReportChartRecord<Data> {
  /** Shown on the category axis. */
  label: string;
  value: number | null | undefined;
  /** Handed back on hover and click. */
  data: Data;
}

export interface ReportChartSeries<Data> {
  /** Tells the series apart for screen readers. */
  name?: string;
  records: ReportChartRecord<Data>[];
}

export interface ReportChartAnomaly extends RecordPosition {
  at: string;
  anomaly: ReportAnomaly;
}

export interface ReportChartTrendPoint extends RecordPosition {
  value: number;
}

/** A horizontal line across the plot. */
export interface ChartMarker {
  value: number;
  label: string | string[];
  highlighted?: boolean;
  onClick?: (value: number) => void;
}

/** A click, or Enter or Space on the focused record. */
export type ChartActivationEvent = MouseEvent<Element> | KeyboardEvent<Element>;

export type ChartMargin = Record<"top" | "right" | "bottom" | "left", number>;

/** What the line and the bar chart have in common. */
export interface PlotProps {
  ariaLabel?: string;
  minValue?: number;
  maxValue?: number;
  colors?: readonly string[];
  height?: number | string;
  defaultMargin?: Partial<ChartMargin>;
  /** The number of value-axis ticks to aim at. */
  defaultAxisCount?: number;
  allowFractionalAxis?: boolean;
  /** The most category labels at each width of the chart. */
  maxBottomAxisValues?: Record<"small" | "medium" | "large", number>;
  formatLeftAxis?: (value: number) => string;
  /** A list is a label of several lines. */
  formatBottomAxis?: (label: string) => string | string[];
  /** Renders category labels on one line. */
  defaultTickComponent?: boolean;
  isInteractive?: boolean;
  /** Shades all bars of the category under the pointer, rather than the one. */
  columnHover?: boolean;
  markers?: ChartMarker[];
  highlightedRecord?: RecordPosition;
  dimAllRecords?: boolean;
  anomalies?: ReportChartAnomaly[];
  /** The trend of series 0. */
  trend?: ReportChartTrendPoint[];
  /** The trends by series index. */
  trends?: Record<number, ReportChartTrendPoint[]>;
  /** Extra SVG definitions, such as gradients that `colors` refer to. */
  svgDefs?: ReactNode;
}
