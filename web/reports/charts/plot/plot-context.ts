import { createContext, type ReactNode, use } from "react";
import type { ChartActivationEvent, PlotProps, RecordPosition } from "../chart.types";
import type { PlotPoint } from "./axis";

export interface PlotInteraction {
  /** What a screen reader says of a record. */
  describe: (position: RecordPosition) => string;
  renderTooltip?: (position: RecordPosition) => ReactNode;
  onActivate?: (position: RecordPosition, event: ChartActivationEvent) => void;
  /** The pointer can move into the tooltip. */
  isTooltipInteractive: boolean;
}

/** Where a chart has put its records, in pixels inside the plot. */
export interface PlotGeometry {
  width: number;
  height: number;
  seriesCount: number;
  recordCount: number;
  toY: (value: number) => number;
  /** The point of a record, or the middle of the top of its bar. */
  locate: (position: RecordPosition) => PlotPoint | undefined;
  findRecord: (point: PlotPoint) => RecordPosition | undefined;
}

/** Carries a chart's properties to its layers. A layer that closed over them would remount with every render. */
export const PlotContext = createContext<(PlotProps & PlotInteraction) | null>(null);

export function usePlot() {
  const plot = use(PlotContext);
  if (!plot) throw new Error("A chart layer must be inside a PlotFrame.");
  return plot;
}
