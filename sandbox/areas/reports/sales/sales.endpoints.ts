import { groupBy, mapValues } from "es-toolkit";
import { z } from "zod";
import type { SalesConversionResult, SalesGrouping, SalesResult } from "@/services/reports/reports.types";
import { wire } from "../../../core/endpoint";
import { report } from "../../../services/quintaro";
import { getAgentIds, matchesValues, selectThreads, type ThreadFilters } from "../../chats/archive/select-threads";
import { getSaleValue, type Sale } from "../../stores/orders";
import { listThreadOrders } from "../../stores/sale-timing";
import { isTeammateId } from "../../team/teammates";
import { percentage } from "../arithmetic";
import { reportQuery } from "../report-query";
import { toSeries } from "../series";
import { countSales, type FunnelVisit, findSales, getOrderTime, selectFunnelVisits } from "./sales-figures";

const TOP_ORDERS = 5;
const UNASSIGNED = "unassigned";

const salesQuery = reportQuery.extend({
  filters: reportQuery.shape.filters.extend({ sale_in_chat: z.boolean().optional() }),
  currency: z.string().default("USD"),
  include_top_orders: z.boolean().optional(),
  group_by: z.enum(["agents", "teams", "agent_type"]).optional(),
});

const isDuringChat = ({ customer, order, cause }: Sale) => listThreadOrders(customer, cause).during.includes(order);

/** A sale belongs to one group, so that the groups add up: that of the last agent to join, among those asked for. */
function getGroup({ cause }: Sale, kind: SalesGrouping, { agents }: ThreadFilters): string {
  if (kind === "teams") return String(cause.thread.access.group_ids[0] ?? 0);
  const agentId = getAgentIds(cause).findLast((id) => !agents || matchesValues(agents, [id]));
  if (kind === "agents" || !agentId) return agentId ?? UNASSIGNED;
  return isTeammateId(agentId) ? "agent" : "bot";
}

const salesReport = (name: string, defaultFilters: ThreadFilters) =>
  report(name, {
    body: salesQuery,
    response: wire<SalesResult>(),
    handle(request) {
      const { filters, currency, include_top_orders, group_by } = request.body;
      const sales = findSales(request, { ...defaultFilters, ...filters }).filter(
        (sale) => filters.sale_in_chat === undefined || isDuringChat(sale) === filters.sale_in_chat,
      );
      const count = (some: Sale[]) => countSales(some, currency);
      const { value, ...summary } = count(sales);
      const topOrders = sales
        .toSorted((a, b) => getSaleValue(b) - getSaleValue(a))
        .slice(0, TOP_ORDERS)
        .map((sale) => ({
          order_id: sale.order.order_id,
          order_number: sale.order.order_number,
          total_price: String(getSaleValue(sale, currency)),
          chat_id: sale.cause.chat.id,
          thread_id: sale.cause.thread.id,
        }));
      const groups = group_by && groupBy(sales, (sale) => getGroup(sale, group_by, filters));
      return {
        ...toSeries(request, sales, getOrderTime, count, ({ average_time_to_order, ...totals }) => ({
          ...totals,
          average_time_to_order: totals.count > 0 ? average_time_to_order : undefined,
        })),
        summary: { total: value, ...summary },
        currencies: {
          primary_currency: currency,
          available: [...new Set(sales.map(({ order }) => order.currency))].sort(),
        },
        top_orders: include_top_orders ? topOrders : undefined,
        grouped_records: groups && mapValues(groups, count),
      };
    },
  });

function convert(visits: FunnelVisit[]) {
  const sales = visits.filter(({ steps }) => steps.includes("sale")).length;
  return { visits: visits.length, sales, conversion: percentage(sales, visits.length, 2) };
}

export const endpoints = [
  salesReport("sales/total_sales", {}),
  salesReport("sales/ai_agent_sales", { ai_agents: { exists: true } }),

  report("sales/sales_conversion", {
    body: reportQuery,
    response: wire<SalesConversionResult>(),
    handle(request) {
      const { workspace } = request;
      const { from, to } = request.body.filters;
      const visits = selectFunnelVisits(request, { from, to });
      const aiThreads = selectThreads(workspace, { from, ai_agents: { exists: true } });
      const aiThreadIds = new Set(aiThreads.map(({ thread }) => thread.id));

      function count(some: FunnelVisit[]) {
        const ai = convert(some.filter(({ threadId }) => threadId && aiThreadIds.has(threadId)));
        const human = convert(some.filter(({ threadId }) => threadId && !aiThreadIds.has(threadId)));
        const noChat = convert(some.filter(({ threadId }) => !threadId));
        const getRise = (conversion: number) => percentage(conversion - noChat.conversion, noChat.conversion);
        return {
          ai_sale_conversion: ai.conversion,
          ai_sales: ai.sales,
          ai_chats: ai.visits,
          ai_sales_conversion_rise: getRise(ai.conversion),
          human_sale_conversion: human.conversion,
          human_sales: human.sales,
          human_chats: human.visits,
          human_sales_conversion_rise: getRise(human.conversion),
          no_chat_sale_conversion: noChat.conversion,
          no_chat_sales: noChat.sales,
          visits: noChat.visits,
        };
      }
      const getMetrics = (figures: ReturnType<typeof count>) => ({
        ai_sale_conversion: figures.ai_chats > 0 ? figures.ai_sale_conversion : undefined,
        human_sale_conversion: figures.human_chats > 0 ? figures.human_sale_conversion : undefined,
        no_chat_sale_conversion: figures.visits > 0 ? figures.no_chat_sale_conversion : undefined,
      });
      return { ...toSeries(request, visits, ({ at }) => at, count, getMetrics), summary: count(visits) };
    },
  }),
];
