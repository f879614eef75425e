/*
 * Gathers a day's revenue, leads, served customers and campaign figures and sets each against its
 * target. The period comes from the request; the figures themselves come from the same helpers as
 * the reports, so the two agree on what counts as a sale or a good rating.
 */
import { selectThreads } from "../../../workspace/chats/select-threads";
import { findCustomer } from "../../../workspace/chats/stored-chat";
import { sumSales } from "../../../workspace/orders";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { countCampaigns } from "./campaign-reports";
import { countRatings } from "./chat-reports";
import { readReportQuery } from "./report-query";
import { findSales } from "./sales-reports";

/** What the business aims at on one day. */
const TARGETS = { revenue: 500, customer_leads: 10, served_customers: 25, campaigns_displays: 60 };

/** The day's figures, as the frame of the application shows them. */
export const createPulse = (state: State): Actions => ({
  "data/pulse": (body) => {
    // Filters are taken off the query so that just the period is kept; other conditions in the
    // request have no effect.
    const { filters, ...query } = readReportQuery(body);
    const { from, to } = filters;
    const threads = selectThreads(state.workspace, { from, to });
    const customers = new Set(threads.map(({ chat }) => findCustomer(chat)?.id ?? ""));
    // Of the distinct customers, those with a stored email count as leads.
    const leads = [...customers].filter((id) => state.workspace.customers.get(id)?.email);
    // `findSales` expects a whole query, so it is put together again with the period alone. The
    // chat behind a sale may be older than that period.
    const sales = findSales(state, { ...query, filters: { from, to } });
    const { displays, interactions, topId } = countCampaigns(state, from, to);
    // The keys have to match those of `TARGETS`, which are looked up by name below; the cast there
    // would hide a missing one. An order is credited to the first user of its thread who isn't the
    // customer. With 12 interactions in 60 displays the conversion is 20.
    const data = {
      revenue: {
        total_revenue_usd: sumSales(sales),
        order_count: sales.length,
        orders: sales.map(({ order, cause }) => ({
          total_usd: Number(order.total_price),
          account_id: cause.thread.user_ids.find((id) => id !== findCustomer(cause.chat)?.id),
          account_type: "agent",
        })),
      },
      customer_leads: { count: leads.length, qualified_leads_count: 0, top_campaign: null },
      served_customers: {
        total: threads.length,
        unique_customers: customers.size,
        csat: countRatings(threads).csat,
        chats_trend: 0,
      },
      campaigns_displays: {
        displays,
        interactions,
        campaign_conversion: displays ? Math.round((interactions / displays) * 100) : 0,
        top_campaign: topId === undefined ? null : { id: topId },
      },
    };
    // Taken once, so that all metrics bear the same time.
    const last_updated_at = new Date().toISOString();
    return {
      metrics: Object.entries(data).map(([name, values]) => ({
        name,
        data: values,
        target: { target: TARGETS[name as keyof typeof TARGETS] },
        last_updated_at,
      })),
    };
  },
});
