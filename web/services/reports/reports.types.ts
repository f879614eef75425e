export type ReportDistribution = "day" | "day-hours" | "month" | "year";

/** What is counted. Times carry the offset of the report's time zone. */
export interface ReportApiFilters {
  from: string;
  to: string;
  [filter: string]: unknown;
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

/** The figures of each part of the range, by its date, and those of the whole range. */
export interface ReportResult<Figures> {
  /** The query as the service has understood it. */
  request: Pick<ReportQuery, "distribution" | "timezone" | "filters">;
  records: Record<string, Figures>;
}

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
type CampaignFigures = { displayed: number } & Record<string, number>;

export interface CampaignConversionResult extends ReportResult<Record<string, CampaignFigures>> {
  total_by_campaign_id: Record<string, CampaignFigures>;
}

interface Sales {
  count: number;
  /** In seconds, from the conversation to the order. */
  average_time_to_order: number;
}

export interface SalesResult extends ReportResult<Sales & { value: number }> {
  summary: Sales & { total: number };
  currencies: { primary_currency: string };
  top_orders?: { order_id: string; total_price: string; chat_id: string; thread_id: string }[];
}

export interface SalesConversionResult extends ReportResult<{ chats: number; orders: number }> {
  summary: { chats: number; orders: number };
}

export interface DashboardRequest {
  metrics: string[];
  distribution?: ReportDistribution;
  timezone: string;
  data_ranges: { key: string; from: string; to: string; include_records: boolean }[];
}

export interface DashboardResult {
  /** By the key of the range, then by metric. */
  metrics: Record<string, Record<string, Record<string, unknown>>>;
  generated_at: string;
}
