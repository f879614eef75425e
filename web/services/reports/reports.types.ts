import type { TicketSource } from "../fernholt/fernholt-api.types";
import type { TargetMetric } from "./report-metrics";

/** `hour` is the ticket reports' name for `day-hours`. */
export type ReportDistribution = "day" | "day-hours" | "hour" | "month" | "year";

export type AutomationLevel = "automated" | "assisted" | "manual";

export type TagFilterValue =
  | { exists: boolean }
  | { values: string[]; require_every_value: boolean }
  | { exclude_values: string[]; require_every_value: false };

interface ValueCondition<Value> {
  values?: Value[];
  exists?: boolean;
}

/** What is counted, apart from the range. Reports add keys of their own. */
export interface ReportConditions {
  agents?: ValueCondition<string>;
  /** Numbers for chat teams, strings for help-desk teams. */
  groups?: { values: (number | string)[] };
  tags?: TagFilterValue;
  customer_countries?: { values?: string[]; exclude_values?: string[]; require_every_value: false };
  properties?: {
    routing?: {
      group_status_at_start?: ValueCondition<string>;
      unreplied?: ValueCondition<boolean>;
      offline_message?: ValueCondition<boolean>;
    };
    chats?: { resolved?: ValueCondition<boolean> };
  };
  query?: string;
  automation?: { value: AutomationLevel };
  ai_agents?: ValueCondition<string>;
  /** The first response time report names teammates and teams here, as those who responded. */
  agent_response?: Pick<ReportConditions, "agents" | "groups"> & { exist?: boolean; first?: boolean };
  event_types?: { values: string[] };
  /** The campaign interactions that count. */
  interactions?: { values: string[] };
  priorities?: number[];
  languages?: string[];
  detailed_sources?: string[];
  [filter: string]: unknown;
}

/** Times carry the offset of the report's time zone. `to` is inclusive, except in ticket reports. */
export interface ReportApiFilters extends ReportConditions {
  from: string;
  to: string;
}

export interface ReportQuery {
  /** The interval by which the range is split into records. */
  distribution?: ReportDistribution;
  timezone: string;
  filters: ReportApiFilters;
  include_stats?: true;
  include_targets?: true;
  /** The currency of monetary values. */
  currency?: string;
  include_top_orders?: boolean;
}

export interface ReportAnomaly {
  /** The deviation from the average, in percent. */
  rel_value: number;
  direction: "positive" | "negative";
}

/** Both maps are keyed by `StatsMetric`, then by record key. */
export interface ReportStats {
  anomalies: Record<string, Record<string, ReportAnomaly>>;
  trend: Record<string, { values: Record<string, number> }>;
}

/** A target for a count or a sum is per day. */
export interface ReportTarget {
  value: number;
  operator: "gte" | "lte";
}

/** The figures of each bucket of the range, keyed `2026-03-01` (its first day) or `2026-03-01T14:00:00`. */
export interface ReportResult<Figures> {
  /** The query as the service applied it. */
  request: Required<Pick<ReportQuery, "distribution" | "timezone" | "filters">>;
  records: Record<string, Figures>;
  targets?: Partial<Record<TargetMetric, ReportTarget>>;
  stats?: ReportStats;
}

export interface TotalChatsRecord {
  total: number;
  /** Started while no chats were accepted. */
  continuous: number;
}

export interface TotalChatsResult extends ReportResult<TotalChatsRecord> {
  total: number;
}

export type FirstMessageSource = "message_box" | "quick_reply" | "campaign" | "form";

export interface FirstMessageSourceResult extends ReportResult<Record<FirstMessageSource | "total", number>> {
  summary: Record<FirstMessageSource, number>;
  total: number;
}

/** A source without tickets is left out. */
export type NewTicketsResult = ReportResult<{ newTickets: number } & Partial<Record<TicketSource, number>>>;

interface Ratings {
  good: number;
  bad: number;
  /** The percentage of good ratings. */
  csat: number;
}

export interface ChatRatingsResult extends ReportResult<Ratings> {
  summary: Ratings;
}

/** How often a campaign was shown, and what visitors did with it. */
export interface CampaignConversionCounts {
  displayed: number;
  message: number;
  copy: number;
  webview: number;
  url: number;
  phone: number;
  other_chats: number;
  total_sales?: number;
  order_count?: number;
}

export interface CampaignConversionResult extends ReportResult<Record<string, CampaignConversionCounts>> {
  total_by_campaign_id?: Record<string, CampaignConversionCounts>;
  /** The currency of `total_sales`. */
  currency?: string;
}

export type SalesGrouping = "agents" | "teams" | "agent_type";

export interface SalesQuery extends ReportQuery {
  group_by?: SalesGrouping;
}

interface Sales {
  count: number;
  /** In seconds, from the conversation to the order. */
  average_time_to_order: number;
}

export interface SalesResult extends ReportResult<Sales & { value: number }> {
  summary: Sales & { total: number };
  /** `available` are those in which the counted orders were placed. */
  currencies: { primary_currency: string; available: string[] };
  /** Their prices are in the primary currency. */
  top_orders?: { order_id: string; order_number: string; total_price: string; chat_id: string; thread_id: string }[];
  /** By teammate id, team id or agent type. */
  grouped_records?: Record<string, Sales & { value: number }>;
}

/** Conversions and rises are percentages. `visits` are those without a chat. */
export type SalesConversionFigures = Partial<
  Record<
    | `${"ai" | "human" | "no_chat"}_${"sale_conversion" | "sales"}`
    | `${"ai" | "human"}_${"chats" | "sales_conversion_rise"}`
    | "visits",
    number
  >
>;

export interface SalesConversionResult extends ReportResult<SalesConversionFigures> {
  summary?: SalesConversionFigures;
}

export interface DashboardPeriod {
  key: string;
  from: string;
  to: string;
  include_records?: boolean;
}

export interface DashboardRequest {
  /** All of them when absent. */
  metrics?: string[];
  distribution?: ReportDistribution;
  timezone: string;
  data_ranges: DashboardPeriod[];
}

export interface DashboardResult {
  /** By the key of the range, then by metric. */
  metrics: Record<string, Record<string, Record<string, unknown>>>;
}
