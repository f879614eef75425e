import { z } from "zod";
import type { SalesConversionResult, SalesResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import { report } from "../../services/quintaro";
import { selectThreads, type ThreadFilters } from "../chats/archive/select-threads";
import { type Sale, sumSales } from "../stores/orders";
import { findSales, getStartTime } from "./figures";
import { echo, mapBuckets, reportQuery, sortIntoBuckets } from "./report-query";

const MINUTE = 60_000;

const getTime = ({ order }: Sale) => order.created_at;

function countSales(sales: Sale[]) {
  const delays = sales.map(({ order, cause }) => Date.parse(order.created_at) - Date.parse(cause.thread.created_at));
  const average = delays.length ? delays.reduce((sum, delay) => sum + delay, 0) / delays.length : 0;
  return { value: sumSales(sales), count: sales.length, average_time_to_order: Math.round(average / MINUTE) * 60 };
}

const salesReport = (name: string, fixedFilters: ThreadFilters) =>
  report(name, {
    body: reportQuery.extend({ currency: z.string().default("USD"), include_top_orders: z.boolean().optional() }),
    response: wire<SalesResult>(),
    handle({ workspace, body: { currency, include_top_orders, ...query } }) {
      const sales = findSales(workspace, { ...query.filters, ...fixedFilters });
      const { value, ...summary } = countSales(sales);
      const topOrders = sales.toSorted((a, b) => Number(b.order.total_price) - Number(a.order.total_price)).slice(0, 5);
      return {
        request: echo(query),
        records: mapBuckets(sortIntoBuckets(query, sales, getTime), countSales),
        summary: { total: value, ...summary },
        currencies: { primary_currency: currency },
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
    handle({ workspace, body }) {
      const threads = selectThreads(workspace, body.filters);
      const sales = findSales(workspace, body.filters);
      const orders = sortIntoBuckets(body, sales, getTime);
      const records = [...sortIntoBuckets(body, threads, getStartTime)].map(
        ([key, items]) => [key, { chats: items.length, orders: orders.get(key)?.length ?? 0 }] as const,
      );
      return {
        request: echo(body),
        records: Object.fromEntries(records),
        summary: { chats: threads.length, orders: sales.length },
      };
    },
  }),

  report("organizations/sales_status", {
    response: wire<{ configured: boolean }>(),
    handle: ({ workspace }) => ({
      configured: workspace.externalAccounts.some(({ uninstalled_at }) => !uninstalled_at),
    }),
  }),
];
