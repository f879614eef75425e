import type { AutomationLevel } from "./reports.types";

export type BreakdownPeriod = "day" | "week" | "month";

export interface MetricsBreakdownRequest {
  period: BreakdownPeriod;
  timezone: string;
}

export interface BreakdownMetricRow {
  id: string;
  order: number;
  label: string;
  groupLabel: string;
  metric: string;
  filters: { automation?: { value: AutomationLevel }; agents?: { values: string[] }; groups?: { values: number[] } };
}

export interface BreakdownCell {
  /** That of its metric row. */
  id: string;
  /** The period's first day. */
  periodStart: string;
  /** Times are seconds, rates are percentages. Null for an average or a rate of nothing. */
  value: number | null;
}

export interface MetricsBreakdownResult {
  /** By label. A group that is broken down holds its rows by teammate or team id. */
  groups: Record<string, BreakdownMetricRow[] | Record<string, BreakdownMetricRow[]>>;
  /** In order of time; none when nothing has happened in any period. */
  cells: BreakdownCell[];
}
