/*
 * Sets the targets of report metrics, either to a given value or to an estimate from the last 28
 * days. Both endpoints first pass through `authorizeTarget`, which picks the product whose admin
 * rights the metric needs and returns a function that measures it. Only the estimate calls that
 * function; both then write the value into the workspace's `reportTargets`, which series reports
 * can include.
 */
import { round } from "es-toolkit";
import { z } from "zod";
import { TargetMetric } from "@/services/reports/report-metrics";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import { authenticateHelpDeskAgent, requireHelpDeskAdmin } from "../../services/fernholt";
import { authenticateChatAgent, quintaroAccountApi, requireChatAdmin } from "../../services/quintaro";
import { average, percentage } from "./arithmetic";
import { countHours, mergeAcceptingTimes, selectStatusPeriods } from "./availability";
import {
  listFirstResponseTimes,
  listResponseTimes,
  MISSED_CHATS,
  type ReportViewer,
  selectChats,
} from "./chats/chat-figures";
import { getLastDays, timezone } from "./report-query";
import { countSales, findSales, listLeads, selectDisplays } from "./sales/sales-figures";
import { listTicketResponseTimes, selectNewTickets } from "./tickets/ticket-figures";

/**
 * Four whole weeks, so that each weekday weighs equally in an estimate.
 */
const ESTIMATED_DAYS = 28;

/**
 * Rounds to a whole number: 41 tickets in 28 days give 1 a day, and 13 give 0.
 */
const perDay = (amount: number) => round(amount / ESTIMATED_DAYS);

/**
 * This list feeds both the type and the runtime check below, so a metric added here moves to the
 * help desk's rights and must be measured in `measureRecentTickets`.
 */
const TICKET_METRICS = ["total_tickets", "new_tickets", "tickets_first_response_time"] as const;
type TicketMetric = (typeof TICKET_METRICS)[number];

/**
 * Amounts are spread over the days, but the response time is already an average and must not be
 * divided again.
 */
function measureRecentTickets(workspace: Workspace): Record<TicketMetric, number> {
  const tickets = selectNewTickets(workspace, getLastDays(ESTIMATED_DAYS));
  return {
    total_tickets: perDay(tickets.length),
    new_tickets: perDay(tickets.length),
    tickets_first_response_time: average(listTicketResponseTimes(tickets)),
  };
}

/** What each metric was in the last four weeks, in the unit of its target. */
function measureRecentDays(viewer: ReportViewer): Record<Exclude<TargetMetric, TicketMetric>, number> {
  const { workspace } = viewer;
  const range = getLastDays(ESTIMATED_DAYS);
  const chats = selectChats(viewer, range);
  const tickets = selectNewTickets(workspace, range);
  const displays = selectDisplays(workspace, range);
  // The periods are selected without a range here; `countHours` gets the range as milliseconds.
  const accepting = mergeAcceptingTimes(selectStatusPeriods(workspace, {}));
  const sales = countSales(findSales(viewer, range));
  // The extra condition narrows the same range to sales with an AI agent, so these sales are
  // measured in the same way as the total.
  const aiSales = countSales(findSales(viewer, { ...range, ai_agents: { exists: true } }));
  return {
    total_cases: perDay(chats.length + tickets.length),
    total_chats: perDay(chats.length),
    missed_chats: perDay(selectChats(viewer, { ...range, ...MISSED_CHATS }).length),
    chat_availability: perDay(countHours(accepting, { from: Date.parse(range.from), to: Date.parse(range.to) })),
    avg_response_time: average(listResponseTimes(chats)),
    first_response_time: average(listFirstResponseTimes(chats)),
    campaigns_conversion: percentage(displays.filter(({ interaction }) => interaction).length, displays.length),
    leads_conversion: percentage(listLeads(workspace, chats).length, chats.length),
    sales_total_value: perDay(sales.value),
    sales_total_value_usd: perDay(sales.value),
    sales_total_orders: perDay(sales.count),
    sales_avg_time_to_order: sales.average_time_to_order,
    ai_sales_total_value: perDay(aiSales.value),
    ai_sales_total_value_usd: perDay(aiSales.value),
    ai_sales_total_orders: perDay(aiSales.count),
    ai_sales_avg_time_to_order: aiSales.average_time_to_order,
  };
}

const metric = z.enum(TargetMetric);

/**
 * Uses `some` because `includes` on the narrower tuple wouldn't accept an arbitrary `TargetMetric`
 * as its argument.
 */
const isTicketMetric = (name: TargetMetric): name is TicketMetric => TICKET_METRICS.some((other) => other === name);

/** A target belongs to the admins of its product. Returns the function that measures its metric. */
function authorizeTarget(backend: Backend, token: string, name: TargetMetric): () => number {
  const { workspace } = backend;
  // The rights are checked right away, and only the measuring is put off. A ticket metric takes a
  // help desk token, and any other metric a chat token.
  if (isTicketMetric(name)) {
    requireHelpDeskAdmin(authenticateHelpDeskAgent(backend, token));
    return () => measureRecentTickets(workspace)[name];
  }
  const caller = authenticateChatAgent(backend, token);
  requireChatAdmin(caller);
  // The caller becomes the viewer, so chats and sales are selected on that admin's behalf. The
  // whole group of metrics is measured to pick one.
  return () => measureRecentDays({ workspace, ...caller })[name];
}

export const endpoints = [
  quintaroAccountApi.post("/v3.7/reports/targets/set_target", {
    body: z.object({ metric, target: z.number().min(0) }),
    handle({ backend, token, workspace, body }) {
      // Called for its check alone; the returned function is dropped, since the new value comes
      // from the body.
      authorizeTarget(backend, token, body.metric);
      workspace.reportTargets[body.metric].value = body.target;
    },
  }),

  quintaroAccountApi.post("/v3.7/reports/targets/estimate_target", {
    body: z.object({ metric, timezone }),
    handle({ backend, token, workspace, body }) {
      const measure = authorizeTarget(backend, token, body.metric);
      // The metric was authorized above, so measuring starts only for an admin of its product.
      workspace.reportTargets[body.metric].value = measure();
    },
  }),
];
