import type { ReportName } from "../../report-names";
import type { OverviewSectionId } from "../overview-sections";

/** `duration` is seconds, `percentage` a ratio whose difference is in points, and `money` US dollars. */
export type TileUnit = "numbers" | "duration" | "percentage" | "money";

export interface TileTarget {
  /** The path of the report that explains the tile. */
  reportLink?: string;
  /** Names that report to analytics. */
  reportName?: ReportName;
}

export interface TileFigures {
  title: string;
  titleRight?: string;
  description?: string;
  currentPeriodValue: number;
  previousPeriodValue: number;
  differenceValue: number;
  units: TileUnit;
  isValueAverage?: boolean;
  /** Lower is better. */
  invertedTrend?: boolean;
}

export interface TileCta {
  title?: string;
  description?: string;
  content: string;
  /** The button's label. */
  text?: string;
  link?: string;
}

export interface BreakdownSegment extends Pick<TileFigures, "title" | "differenceValue" | "units" | "invertedTrend"> {
  value: number;
}

export type PlainTileProps = TileTarget & (TileFigures | { cta: TileCta });

export type DonutTileProps = TileTarget & TileFigures & { breakdownSegments: BreakdownSegment[] };

export interface TotalCasesTileProps extends Record<"total" | "chats" | "tickets", TileTarget & TileFigures> {
  /** By ISO date. */
  records: Record<string, { chats?: number; tickets?: number }>;
}

export interface TopicsTileProps {
  title: string;
  items: { id: string; name: string; count: number; description?: string }[];
}

export type TileContent = { group: OverviewSectionId } & (
  | { widgetType: "plain"; widgetProps: PlainTileProps }
  | { widgetType: "donut"; widgetProps: DonutTileProps }
  | { widgetType: "total-cases"; widgetProps: TotalCasesTileProps }
  | { widgetType: "topics-list"; widgetProps: TopicsTileProps }
);

/** One metric can make several tiles, so only `id` is unique. */
export type OverviewTile = TileContent & { id: string; metricName: string };

export interface OverviewTileContext {
  canConfigureAiAgent: boolean;
  canConfigureEcommerceIntegration: boolean;
  ecommerceConfigured: boolean;
  accessToLegacyProducts: boolean;
  qualifiedLeadsConfigured: boolean;
}

export type MetricFields = Record<string, unknown>;

/** A period's fields, by metric name. */
export type PeriodMetrics = Record<string, MetricFields | undefined>;

export interface TileInput {
  /** The fields of the factory's own metric. */
  current: MetricFields;
  previous: MetricFields;
  currentPeriod: PeriodMetrics;
  context: OverviewTileContext;
}

export type TileFactory = (input: TileInput) => TileContent | undefined;
