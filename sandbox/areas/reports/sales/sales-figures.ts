import { groupBy, sumBy, uniqBy } from "es-toolkit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { FUNNEL_STEP_IDS } from "@/services/reports/visitor-funnel.types";
import type { Workspace } from "../../../core/workspace";
import type { GreetingDisplay } from "../../campaigns/campaigns.state";
import { selectThreads, type ThreadFilters, type ThreadOfChat } from "../../chats/archive/select-threads";
import { findCustomer } from "../../chats/stored-chat";
import { isInSegment } from "../../customers/segments";
import type { SiteVisit } from "../../history/history.types";
import { listSales, type Sale, sumSales } from "../../stores/orders";
import { canSeeChat } from "../../team/teammates";
import { average, secondsBetween } from "../arithmetic";
import { type ReportViewer, selectChats } from "../chats/chat-figures";
import { type ChatFilters, filterByRange, type TimeRange } from "../report-query";

export const getOrderTime = ({ order }: Sale) => order.created_at;

/** The sales of the conversations that the viewer may open, those still going on included. */
export const listVisibleSales = ({ workspace, agent }: ReportViewer, filters: ThreadFilters): Sale[] =>
  listSales(
    workspace,
    selectThreads(workspace, filters).filter(({ chat }) => canSeeChat(workspace, agent.id, chat)),
  );

/** A sale counts on the day of the order, however long ago the conversation was. */
export const findSales = (viewer: ReportViewer, { from, to, ...filters }: ChatFilters): Sale[] =>
  filterByRange(listVisibleSales(viewer, filters), getOrderTime, { from, to });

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

/** Everybody who chatted in these chats (newest first), once, by their first chat. */
export const listFirstChats = (threads: ThreadOfChat[]): ThreadOfChat[] =>
  uniqBy(threads.toReversed(), ({ chat }) => findCustomer(chat)?.id);

export type FunnelVisit = Pick<SiteVisit, "at" | "visitorId" | "steps" | "threadId" | "saleUsd">;

/** The website's visits, and one for each customer whose chat the website's tracking missed. */
export function selectFunnelVisits(viewer: ReportViewer, { from, to }: TimeRange): FunnelVisit[] {
  const { workspace } = viewer;
  const tracked = new Set(workspace.siteVisits.map(({ threadId }) => threadId));
  const threads = selectChats(viewer, { from, to }).filter(({ thread }) => !tracked.has(thread.id));
  const leads = new Set(listLeads(workspace, threads).map(({ cause }) => cause));
  const salesOf = groupBy(listSales(workspace, threads), ({ customer }) => customer.id);
  const untracked = listFirstChats(threads).map((item): FunnelVisit => {
    const { chat, thread } = item;
    const visitorId = findCustomer(chat)?.id ?? "";
    const sales = salesOf[visitorId];
    const steps: FunnelVisit["steps"] = ["visit"];
    if (thread.properties.routing?.greeting_id !== undefined) steps.push("greeting");
    steps.push("chat");
    if (leads.has(item)) steps.push("lead");
    if (sales) steps.push("product_viewed", "add_to_cart", "sale");
    const at = Date.parse(thread.created_at);
    return { at, visitorId, steps, threadId: thread.id, saleUsd: sales && sumSales(sales) };
  });
  return [...selectVisits(workspace, { from, to }), ...untracked];
}

/** Everybody who visited the website, once: on the day of their first visit, with the steps of all their visits. */
export function selectVisitors(viewer: ReportViewer, range: TimeRange) {
  const visitsOf = groupBy(selectFunnelVisits(viewer, range), ({ visitorId }) => visitorId);
  return Object.values(visitsOf).map((visits) => {
    const taken = new Set(visits.flatMap(({ steps }) => steps));
    // Who left a cart and bought later hasn't quit.
    if (taken.has("sale")) taken.delete("add_to_cart|quit");
    return {
      at: Math.min(...visits.map(({ at }) => at)),
      steps: FUNNEL_STEP_IDS.filter((id) => taken.has(id)),
      saleUsd: sumBy(visits, ({ saleUsd = 0 }) => saleUsd),
    };
  });
}
