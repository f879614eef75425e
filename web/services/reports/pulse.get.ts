/*
 * Loads the day's figures as a list of named metrics, each with its own shape of data. The whole
 * request is part of the cache key, so requests with equal content share an entry. A `from`, `to`
 * or `orders_newer_then` that moved with every second would therefore start a new entry each time.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import { REPORTS_API } from "./reports-api.constants";

export interface PulseRequest {
  timezone: string;
  include_targets: boolean;
  filters: {
    from: string;
    to: string;
    /** Limits the listed orders, not the totals. */
    orders_newer_then?: string;
  };
}

export interface PulseData {
  revenue: {
    total_revenue_usd: number;
    order_count: number;
    orders: { total_usd: number; account_id?: string; account_type: "agent" | "bot" }[];
  };
  customer_leads: { count: number; qualified_leads_count: number; top_campaign: { id: number } | null };
  /** `csat` and `chats_trend` are percentages. Without ratings there is no `csat`. */
  served_customers: { total: number; csat: number | null; unique_customers: number; chats_trend: number };
  campaigns_displays: {
    displays: number;
    interactions: number;
    /** A percentage. */
    campaign_conversion: number;
    top_campaign: { id: number } | null;
  };
}

/**
 * Makes one member for each name and joins them into a union, so that checking `name` for
 * "revenue" narrows `data` to the revenue figures.
 */
export type PulseMetric = {
  [Name in keyof PulseData]: {
    name: Name;
    data: PulseData[Name];
    target?: { target: number };
    last_updated_at: string;
  };
}[keyof PulseData];

export interface PulseResult {
  metrics: PulseMetric[];
}

const getPulse = createReportCall<PulseRequest, PulseResult>("data/pulse");

/**
 * `all` is the beginning of each key from `get`, so invalidating it reaches the figures of every
 * request.
 */
export const pulseKeys = {
  all: [REPORTS_API, "pulse"],
  get: (request: PulseRequest) => [REPORTS_API, "pulse", request],
};

/** The organization's key figures of the day. Callers choose how often they refresh. */
export const pulseQuery = createEntityQuery<PulseResult, PulseRequest>({
  getKey: pulseKeys.get,
  fetch: (request) => unwrap(getPulse(request)),
  freshness: "minute",
});
