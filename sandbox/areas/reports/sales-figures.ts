import { groupBy } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../core/workspace";
import type { GreetingDisplay } from "../campaigns/campaigns.state";
import { selectThreads, type ThreadOfChat } from "../chats/archive/select-threads";
import { findCustomer } from "../chats/stored-chat";
import { isInSegment } from "../customers/segments";
import { listSales, type Sale, sumSales } from "../stores/orders";
import { average, secondsBetween } from "./arithmetic";
import { type ChatFilters, filterByRange, type TimeRange } from "./report-query";

export const getOrderTime = ({ order }: Sale) => order.created_at;

/** A sale counts on the day of the order, however long ago the conversation was. */
export const findSales = (workspace: Workspace, { from, to, ...filters }: ChatFilters): Sale[] =>
  filterByRange(listSales(workspace, selectThreads(workspace, filters)), getOrderTime, { from, to });

export const countSales = (sales: Sale[], currency?: string) => ({
  value: sumSales(sales, currency),
  count: sales.length,
  average_time_to_order: average(
    sales.map(({ order, cause }) => secondsBetween(cause.thread.created_at, order.created_at)),
  ),
});

export const selectDisplays = ({ greetingDisplays }: Workspace, range: TimeRange): GreetingDisplay[] =>
  filterByRange(greetingDisplays, ({ at }) => at, range);

export const selectVisits = ({ siteVisits }: Workspace, range: TimeRange) =>
  filterByRange(siteVisits, ({ at }) => at, range);

export interface Lead {
  customer: Customer;
  /** The customer's first chat in the range. */
  cause: ThreadOfChat;
  isQualified: boolean;
}

/** The customers of these chats (newest first) who are leads by the workspace's definition, each once. */
export function listLeads(workspace: Workspace, threads: ThreadOfChat[]): Lead[] {
  const threadsOf = groupBy(threads, ({ chat }) => findCustomer(chat)?.id ?? "");
  return Object.entries(threadsOf).flatMap(([id, own]) => {
    const [customer, cause] = [workspace.customers.get(id), own.at(-1)];
    if (!customer || !cause || !isInSegment(workspace, customer, "lead")) return [];
    return { customer, cause, isQualified: isInSegment(workspace, customer, "qualified_lead") };
  });
}
