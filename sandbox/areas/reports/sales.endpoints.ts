import { z } from "zod";
import type { SalesConversionResult, SalesResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import { report } from "../../services/quintaro";
import type { ThreadFilters } from "../chats/archive/select-threads";
import { getStartTime, selectChats } from "./chat-figures";
import { reportQuery } from "./report-query";
import { countSales, findSales, getOrderTime } from "./sales-figures";
import { toSeries } from "./series";

const TOP_ORDERS = 5;

const salesReport = (name: string, fixedFilters: ThreadFilters) =>
  report(name, {
    body: reportQuery.extend({ currency: z.string().default("USD"), include_top_orders: z.boolean().optional() }),
    response: wire<SalesResult>(),
    handle(request) {
      const { filters, currency, include_top_orders } = request.body;
      const sales = findSales(request.workspace, { ...filters, ...fixedFilters });
      const { value, ...summary } = countSales(sales);
      const topOrders = sales
        .toSorted((a, b) => Number(b.order.total_price) - Number(a.order.total_price))
        .slice(0, TOP_ORDERS);
      return {
        ...toSeries(request, sales, getOrderTime, countSales, ({ average_time_to_order, ...totals }) => ({
          ...totals,
          average_time_to_order: totals.count > 0 ? average_time_to_order : undefined,
        })),
        summary: { total: value, ...summary },
        currencies: { primary_currency: currency, available: [...new Set(sales.map(({ order }) => order.currency))] },
        top_orders: include_top_orders
          ? topOrders.map(({ order, cause }) => ({ ...order, chat_id: cause.chat.id, thread_id: cause.thread.id }))
          : undefined,
      };
    },
  });

export const endpoints = [
  salesReport("sales/total_sales", {}),
  salesReport("sales/ai_agent_sales", { ai_agents: { exists: true } }),

  report("sales/sales_conversion", {
    body: reportQuery,
    response: wire<SalesConversionResult>(),
    handle(request) {
      const { filters } = request.body;
      const events = [
        ...selectChats(request, filters).map((item) => ({ at: getStartTime(item), isOrder: false })),
        ...findSales(request.workspace, filters).map((sale) => ({ at: getOrderTime(sale), isOrder: true })),
      ];
      function count(some: typeof events) {
        const orders = some.filter(({ isOrder }) => isOrder).length;
        return { chats: some.length - orders, orders };
      }
      return { ...toSeries(request, events, ({ at }) => at, count), summary: count(events) };
    },
  }),
];
