import type { ReportQuery } from "./reports.types";

/** In funnel order. */
export const FUNNEL_STEP_IDS = [
  "visit",
  "greeting",
  "chat",
  "lead",
  "product_viewed",
  "add_to_cart",
  "sale",
  "add_to_cart|quit",
] as const;
export type FunnelStepId = (typeof FUNNEL_STEP_IDS)[number];

export interface FunnelQuery extends ReportQuery {
  /** The steps to report. Flows pass over the others. */
  steps?: FunnelStepId[];
  /** Counts only the visitors who reached this step. */
  through?: FunnelStepId;
}

export interface FunnelFlow {
  source: string;
  target: string;
  value: number;
  /** The visitors on this flow. */
  total_value: number;
  /** Their percentage of the source's visitors. */
  total_path_conversion_percentage: number;
}

export interface FunnelResult {
  paths: FunnelFlow[];
  nodes: { id: string; total_value: number; total_usd?: number }[];
  step_list: string[];
}
