import { currentTimeZone } from "@/foundation/format/date.convert";
import type { PulseData, PulseRequest, PulseResult } from "./pulse.get";

/** Orders are listed for this long, to tell who closed the latest one. */
const LISTED_ORDERS = { hours: 5 };

const toText = (time: Temporal.ZonedDateTime) => time.toString({ timeZoneName: "never", fractionalSecondDigits: 0 });

/** Asks for the figures of today, in the time zone of this device. */
export function getTodayPulseRequest(): PulseRequest {
  const timezone = currentTimeZone();
  const now = Temporal.Now.zonedDateTimeISO(timezone);
  return {
    timezone,
    include_targets: true,
    filters: {
      from: toText(now.startOfDay()),
      to: toText(now.withPlainTime("23:59:59")),
      orders_newer_then: toText(now.subtract(LISTED_ORDERS).round({ smallestUnit: "hour", roundingMode: "floor" })),
    },
  };
}

const toShare = <Value extends number | null | undefined>(percentage: Value) =>
  typeof percentage === "number" ? percentage / 100 : percentage;

/** Null where the service knows that there is none, undefined where it doesn't tell. */
const getId = (campaign: { id: number } | null | undefined) => (campaign === null ? null : campaign?.id);

/** The day's figures as the counters of the four goals. What is missing counts as zero or stays undefined. */
export function mapPulseToGoalCounters({ metrics }: PulseResult) {
  function find<Name extends keyof PulseData>(name: Name) {
    const metric = metrics.find((entry) => entry.name === name);
    const data = (metric?.data ?? {}) as Partial<PulseData[Name]>;
    return { data, common: { target: metric?.target?.target, lastUpdatedAt: metric?.last_updated_at } };
  }
  const revenue = find("revenue");
  const leads = find("customer_leads");
  const clients = find("served_customers");
  const campaigns = find("campaigns_displays");
  const { orders } = revenue.data;
  const latestOrder = orders?.[0];
  return {
    counterProps: {
      revenue: {
        type: "revenue" as const,
        mainValue: Math.round((revenue.data.total_revenue_usd ?? 0) * 100) / 100,
        ...revenue.common,
        orderCount: revenue.data.order_count ?? orders?.length ?? 0,
        latestSaleValue: latestOrder?.total_usd,
        orders,
      },
      leads: {
        type: "leads" as const,
        mainValue: leads.data.count ?? 0,
        ...leads.common,
        leadsCount: leads.data.count ?? 0,
        qualifiedLeadCount: leads.data.qualified_leads_count,
        topLeadsCampaignId: getId(leads.data.top_campaign),
      },
      clients: {
        type: "clients" as const,
        mainValue: clients.data.total ?? 0,
        ...clients.common,
        csat: toShare(clients.data.csat),
        uniqueCustomers: clients.data.unique_customers,
        chatsTrend: clients.data.chats_trend,
      },
      campaigns: {
        type: "campaigns" as const,
        mainValue: campaigns.data.displays ?? 0,
        ...campaigns.common,
        interactions: campaigns.data.interactions ?? 0,
        conversionRate: toShare(campaigns.data.campaign_conversion ?? 0),
        topDisplayedCampaignId: getId(campaigns.data.top_campaign),
      },
    },
    /** Who closed the latest sale. */
    avatarInfo: { accountId: latestOrder?.account_id, accountType: latestOrder?.account_type },
  };
}

export type GoalFigures = ReturnType<typeof mapPulseToGoalCounters>;
export type GoalCounters = GoalFigures["counterProps"];
