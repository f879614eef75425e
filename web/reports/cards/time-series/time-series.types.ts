import type { ReactElement, ReactNode } from "react";
import type { ChatArchiveFilters } from "@/foundation/paths/chat-archive-link";
import type { StatsMetric, TargetMetric } from "@/services/reports/report-metrics";
import type { ReportAnomaly, ReportResult } from "@/services/reports/reports.types";
import type { ReportChartProps } from "../../charts/ReportChart";
import type { ReportName } from "../../report-names";
import type { TargetEditorOptions } from "../../targets/EditableTarget";
import type { TargetUnit } from "../../targets/report-target";
import type { TargetKind } from "../../targets/TargetSummary";
import type { BreakdownSectionProps } from "../breakdown/BreakdownTableV2";
import type { BreakdownRow, RecordOf } from "../breakdown/breakdown-rows";
import type { ChartCardProps } from "../ChartCard";
import type { NoDataEmptyStateVariant } from "../empty/empty-state-variants";
import type { TimeSeries } from "./use-time-series";

/** One figure of a report: a series of the chart, an entry of the legend and a row of the tooltip and the breakdown. */
export interface ChartMetric<Result extends ReportResult<unknown>> extends BreakdownRow<Result> {
  /** Replaces the label in the tooltip. */
  tooltipLabel?: string;
  /** The label beside a value of exactly 1. */
  labelOne?: string;
  /** Shown behind an information icon in the legend. */
  description?: string;
  /** By default, the color at the metric's position in the chart palette. */
  color?: string;
  /** Where its anomalies and trend are in the result's statistics. */
  statsKey?: StatsMetric | (string & {});
  /** Narrows the links into the archive to the chats that this metric counts. */
  archiveFilters?: ChatArchiveFilters;
  /** Replaces the tooltip's "View chats". */
  archiveLinkLabel?: string;
}

export interface CardTarget extends TargetEditorOptions {
  metric: TargetMetric;
  kind: TargetKind;
  unit: TargetUnit;
  /** By default, the target is formatted like its metric. */
  targetFormatValue?: (value: number) => string;
}

/** What the chart of a time series card hands back for a record. */
export interface TimeSeriesPoint<Result extends ReportResult<unknown>> {
  at: string;
  record: RecordOf<Result>;
  result: Result;
  resultIndex: number;
  metricIndex: number;
}

export interface TimeSeriesCardProps<Result extends ReportResult<unknown>>
  extends Pick<ChartCardProps, "tooltip" | "subtitle" | "aboveChart" | "headerRight" | "headerMargin"> {
  title: string;
  reportName: ReportName;
  /** The current range, then its comparisons. */
  results: readonly Result[] | undefined;
  isFetching?: boolean;
  /** A constant, or memoized. Each result has one series per metric. */
  metrics: ChartMetric<Result>[];
  /** The target of the first metric. */
  target?: CardTarget;
  emptyVariant: NoDataEmptyStateVariant;
  /** By default, the card is empty when every total is 0. */
  isEmpty?: boolean;
  /** Whether bars, counts in the legend and the tooltip's "View chats" lead to their chats, or only the bars. */
  linksToArchive?: boolean | "bars";
  /** True by default. */
  showTrend?: boolean;
  /** True by default. */
  showAnomalies?: boolean;
  /** The metrics are the parts of one whole. Their bars are stacked, except in a comparison. */
  stacked?: boolean;
  /** Replaces the legend. */
  legend?: ReactNode;
  /** Limits the tooltip to the hovered metric: always, or only where the chart has bars. */
  tooltipMetrics?: "hovered" | "hovered-bar";
  /** Adds to the tooltip's rows, one per metric, or replaces them. */
  renderTooltipRows?: (point: TimeSeriesPoint<Result>, metricRows: ReactNode, anomaly?: ReportAnomaly) => ReactNode;
  /** Replaces the whole tooltip. */
  renderTooltip?: (point: TimeSeriesPoint<Result>, model: TimeSeries<Result>) => ReactNode;
  /** Replaces the empty state of `emptyVariant`. */
  emptyState?: ReactNode;
  belowChart?: ReactNode;
  /** Overrides the chart's settings. */
  chart?: Partial<Omit<ReportChartProps<TimeSeriesPoint<Result>>, "data">>;
  /** Overrides the breakdown's settings, whose rows are the metrics. False leaves it out; an element replaces it. */
  breakdown?: Partial<BreakdownSectionProps<Result>> | ReactElement | false;
  /** Leaves the breakdown out while the card is empty. */
  hidesEmptyBreakdown?: boolean;
}
