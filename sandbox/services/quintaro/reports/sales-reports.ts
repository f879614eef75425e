/*
 * Reports on orders and the conversations that led to them. Threads are selected first, the sales
 * they caused are listed from them, and these are then narrowed to the period by the time of the
 * order. The reports differ in their filters and in whether they set chats beside the orders; the
 * dashboard and the day's overview use the same search.
 */
import { type Fields, getOptionalFlag, getOptionalText } from "../../../fields";
import { selectThreads } from "../../../workspace/chats/select-threads";
import { listSales, type Sale, sumSales } from "../../../workspace/orders";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { mapBuckets, type ReportQuery, readReportQuery, sortIntoBuckets } from "./report-query";

const MINUTE = 60_000;

/**
 * The order's time decides the bucket, not the chat's.
 */
const getTime = ({ order }: Sale) => order.created_at;

/**
 * The delay runs from the start of the thread to the order. It is rounded to whole minutes and
 * given in seconds: an average of 160,000 ms becomes 3 minutes, so 180. No sales give 0.
 */
function countSales(sales: Sale[]) {
  const delays = sales.map(({ order, cause }) => Date.parse(order.created_at) - Date.parse(cause.thread.created_at));
  const average = delays.length ? delays.reduce((sum, delay) => sum + delay, 0) / delays.length : 0;
  return { value: sumSales(sales), count: sales.length, average_time_to_order: Math.round(average / MINUTE) * 60 };
}

/** Sales count on the day of the order, however long ago the conversation was. */
export function findSales(state: State, { filters: { from, to, ...filters } }: ReportQuery): Sale[] {
  // `from` and `to` are held back from this selection; otherwise an order placed today after last
  // week's chat would be lost.
  const threads = selectThreads(state.workspace, filters);
  const [start, end] = [Date.parse(String(from)), Date.parse(String(to))];
  // Both ends are included, and a bound that can't be parsed leaves no sales.
  return listSales(state.workspace, threads).filter(({ order }) => {
    const time = Date.parse(order.created_at);
    return time >= start && time <= end;
  });
}

function createSalesReport(state: State, fixedFilters: Fields) {
  return (body: Fields) => {
    const query = readReportQuery(body);
    // Fixed filters come last, so the request can't override them. The query returned under
    // `request` doesn't show them.
    const sales = findSales(state, { ...query, filters: { ...query.filters, ...fixedFilters } });
    const records = mapBuckets(sortIntoBuckets(query, sales, getTime), countSales);
    // The summary uses the same count as the records, with `value` renamed to `total`.
    const { value, ...summary } = countSales(sales);
    const currency = getOptionalText(body, "currency") ?? "USD";
    // Prices are compared as numbers, since as text "90" would come before "100". `toSorted` works
    // on a copy.
    const topOrders = sales.toSorted((a, b) => Number(b.order.total_price) - Number(a.order.total_price)).slice(0, 5);
    return {
      request: query,
      records,
      summary: { total: value, ...summary },
      currencies: { primary_currency: currency },
      top_orders: getOptionalFlag(body, "include_top_orders")
        ? topOrders.map(({ order, cause }) => ({ ...order, chat_id: cause.chat.id, thread_id: cause.thread.id }))
        : undefined,
    };
  };
}

/** Reports on the orders that followed conversations. */
export const createSalesReports = (state: State): Actions => ({
  "sales/total_sales": createSalesReport(state, {}),
  "sales/ai_agent_sales": createSalesReport(state, { ai_agents: { exists: true } }),
  "sales/sales_conversion": (body) => {
    const query = readReportQuery(body);
    const threads = selectThreads(state.workspace, query.filters);
    const sales = findSales(state, query);
    // Chats are placed by their own start and orders by theirs, so an order may stand in a later
    // bucket than its chat.
    const [chats, orders] = [
      sortIntoBuckets(query, threads, ({ thread }) => thread.created_at),
      sortIntoBuckets(query, sales, getTime),
    ];
    // Both maps come from the same query and so have the same keys; going through one of them
    // covers both.
    const records = [...chats].map(([key, items]) => [
      key,
      { chats: items.length, orders: orders.get(key)?.length ?? 0 },
    ]);
    return {
      request: query,
      records: Object.fromEntries(records),
      summary: { chats: threads.length, orders: sales.length },
    };
  },
  "organizations/sales_status": () => ({
    configured: state.workspace.externalAccounts.some(({ uninstalled_at }) => !uninstalled_at),
  }),
});
