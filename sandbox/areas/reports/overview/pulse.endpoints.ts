/*
 * Computes the figures of a day for revenue, leads, served customers and campaigns. `measureDay`
 * selects the chats, tickets, sales and displays of the range and derives the four groups from
 * them, including a comparison with the day before. The handler splits the start of the order list
 * from the range, then pairs each group with its target by name.
 */
import { countBy, maxBy } from "es-toolkit";
import { z } from "zod";
import type { PulseData, PulseMetric, PulseResult } from "@/services/reports/pulse.get";
import { wire } from "../../../core/endpoint";
import { dateTime } from "../../../core/schemas";
import { DAY, type Workspace } from "../../../core/workspace";
import { report } from "../../../services/quintaro";
import { getAgentIds, selectThreads } from "../../chats/archive/select-threads";
import { findCustomer } from "../../chats/stored-chat";
import { getSaleValue, listSales, sumSales } from "../../stores/orders";
import { isTeammateId } from "../../team/teammates";
import { percentage } from "../arithmetic";
import { countRatings, isFromCustomer } from "../chats/chat-figures";
import { filterByRange, type TimeRange, timeRange, timezone } from "../report-query";
import { getOrderTime, listLeads, selectDisplays } from "../sales/sales-figures";
import { selectNewTickets } from "../tickets/ticket-figures";

/** Daily targets for the two figures whose reports have only a target for their conversion. */
const LEADS_TARGET = 10;
const DISPLAYS_TARGET = 60;

function findTopCampaign(ids: unknown[]): { id: number } | null {
  // Chats that no campaign started have no id and must go first, or `String` would turn them into
  // a candidate of their own.
  const counts = countBy(
    ids.filter((id) => id !== undefined),
    String,
  );
  // `maxBy` finds nothing in an empty list, and the empty array then leaves `id` undefined. For
  // the ids 3, 7 and 7 the winner is "7", which is turned back into a number below.
  const [id] = maxBy(Object.entries(counts), ([, count]) => count) ?? [];
  return id === undefined ? null : { id: Number(id) };
}

/** Unlike the reports, the pulse counts the whole organization's chats, open ones included. E-mail serves customers too. */
function measureDay(workspace: Workspace, range: TimeRange, ordersSince: number): PulseData {
  const selectChats = (period: TimeRange) => selectThreads(workspace, period).filter(isFromCustomer);
  const threads = selectChats(range);
  // Compares like with like while the day is still running. At 15:00 a range that ends at midnight
  // is first cut to 15:00 and then moved back, so half a day is not set against a full one.
  const toDayBefore = (time: string) => new Date(Math.min(Date.parse(time), Date.now()) - DAY).toISOString();
  const before = selectChats({ from: toDayBefore(range.from), to: toDayBefore(range.to) }).length;
  // Leaves out tickets that have a `createdBy` or are listed as automatic, so they do not raise
  // the number of served customers.
  const tickets = selectNewTickets(workspace, range).filter(
    ({ ID, createdBy }) => !createdBy && !workspace.automaticTicketIds.has(ID),
  );
  // The e-mail address comes before the id because tickets know their requester by address.
  // Someone who both chatted and wrote a ticket is then counted once among the unique customers.
  const customers = threads.map(({ chat }) => findCustomer(chat));
  const leads = listLeads(workspace, threads);
  // Searches the chats of all times and filters by the time of the order, so a sale counts today
  // even if its chat took place earlier.
  const sales = filterByRange(listSales(workspace, selectThreads(workspace, {})), getOrderTime, range);
  const displays = selectDisplays(workspace, range);
  const ratings = countRatings(threads);
  const accepted = displays.filter(({ interaction }) => interaction);
  return {
    revenue: {
      total_revenue_usd: sumSales(sales),
      order_count: sales.length,
      orders: sales
        .filter(({ order }) => Date.parse(order.created_at) >= ordersSince)
        .map(({ order, cause }) => {
          // Credits the last of the agents in the chat that led to the sale. Without an agent the
          // id stays undefined and the type falls back to "agent".
          const account_id = getAgentIds(cause).at(-1);
          const isBot = account_id !== undefined && !isTeammateId(account_id);
          return { total_usd: getSaleValue({ order }), account_id, account_type: isBot ? "bot" : "agent" };
        }),
    },
    customer_leads: {
      count: leads.length,
      qualified_leads_count: leads.filter(({ isQualified }) => isQualified).length,
      top_campaign: findTopCampaign(leads.map(({ cause }) => cause.thread.properties.routing?.greeting_id)),
    },
    served_customers: {
      total: threads.length + tickets.length,
      unique_customers: new Set([
        ...customers.map((customer) => customer?.email ?? customer?.id),
        ...tickets.map(({ requester }) => requester.email),
      ]).size,
      csat: ratings.good + ratings.bad > 0 ? Math.round(ratings.csat) : null,
      chats_trend: percentage(threads.length - before, before),
    },
    campaigns_displays: {
      displays: displays.length,
      interactions: accepted.length,
      campaign_conversion: percentage(accepted.length, displays.length),
      top_campaign: findTopCampaign(accepted.map(({ greetingId }) => greetingId)),
    },
  };
}

export const endpoints = [
  report("data/pulse", {
    body: z.object({
      timezone: timezone.optional(),
      include_targets: z.boolean().optional(),
      filters: timeRange.extend({ orders_newer_then: dateTime.optional() }),
    }),
    response: wire<PulseResult>(),
    handle({ workspace, body: { include_targets, filters } }) {
      const { orders_newer_then, ...range } = filters;
      // Limits just the list of single orders; the revenue and order count still cover the whole
      // range. Without the filter the list starts with the range.
      const data = measureDay(workspace, range, Date.parse(orders_newer_then ?? range.from));
      // The type demands a target for each group of figures, so a new group cannot be added
      // without one.
      const targets: Record<keyof PulseData, number> = {
        revenue: workspace.reportTargets.sales_total_value_usd.value,
        customer_leads: LEADS_TARGET,
        served_customers: workspace.reportTargets.total_chats.value,
        campaigns_displays: DISPLAYS_TARGET,
      };
      // Taken once, so that all metrics of a reply carry the same time.
      const last_updated_at = new Date().toISOString();
      const metrics = (Object.keys(data) as (keyof PulseData)[]).map((name) => ({
        name,
        data: data[name],
        target: include_targets ? { target: targets[name] } : undefined,
        last_updated_at,
      }));
      return { metrics: metrics as PulseMetric[] };
    },
  }),
];
