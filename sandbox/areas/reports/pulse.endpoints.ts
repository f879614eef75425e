/*
 * Computes the day's revenue, leads, served customers and campaign figures for the application's
 * frame. The handler selects chats, sales and displays by the same range, so the groups describe
 * the same stretch of time. It then wraps each group with its name, its target and a common time
 * of update.
 */
import { groupBy } from "es-toolkit";
import { wire } from "../../core/endpoint";
import type { Fields } from "../../core/schemas";
import { report } from "../../services/quintaro";
import type { GreetingDisplay } from "../campaigns/campaigns.state";
import { selectThreads } from "../chats/archive/select-threads";
import { findCustomer } from "../chats/stored-chat";
import { sumSales } from "../stores/orders";
import { countRatings, findSales, selectDisplays } from "./figures";
import { reportQuery } from "./report-query";

/** The business's daily targets. */
const TARGETS = { revenue: 500, customer_leads: 10, served_customers: 25, campaigns_displays: 60 };

interface PulseMetric {
  name: string;
  data: Fields;
  target: { target: number };
  last_updated_at: string;
}

/**
 * With 1 interaction in 3 displays the conversion is 33, a whole percentage. Without displays it
 * is 0, which avoids a division by zero.
 */
function countCampaigns(displays: GreetingDisplay[]) {
  const interactions = displays.filter(({ interaction }) => interaction).length;
  const groups = Object.values(groupBy(displays, ({ greetingId }) => greetingId));
  // The largest group comes first after sorting, and its first display supplies the id in its
  // original type, which the keys of the groups would not. With no displays the id is undefined
  // and the top campaign becomes null.
  const topId = groups.sort((a, b) => b.length - a.length)[0]?.[0]?.greetingId;
  return {
    displays: displays.length,
    interactions,
    campaign_conversion: displays.length ? Math.round((interactions / displays.length) * 100) : 0,
    top_campaign: topId === undefined ? null : { id: topId },
  };
}

export const endpoints = [
  // The day's figures, as the application's frame shows them.
  report("data/pulse", {
    body: reportQuery,
    response: wire<{ metrics: PulseMetric[] }>(),
    handle({ workspace, body: { filters } }) {
      // Passes on just the times, so other filters in the body do not narrow these figures.
      const range = { from: filters.from, to: filters.to };
      const threads = selectThreads(workspace, range);
      // A set, so a customer with several chats counts once: ten chats of four customers give a
      // total of 10 and 4 unique customers.
      const customers = new Set(threads.map(({ chat }) => findCustomer(chat)?.id ?? ""));
      // A lead here is a customer of these chats whose stored record has an e-mail address.
      const leads = [...customers].filter((id) => workspace.customers.get(id)?.email);
      const sales = findSales(workspace, range);
      // The keys must match those of `TARGETS`. The type assertion below hides a mismatch from the
      // compiler, and the target would then be undefined.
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
        campaigns_displays: countCampaigns(selectDisplays(workspace, range)),
      };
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
  }),
];
