import { round } from "es-toolkit";
import { z } from "zod";
import { TargetMetric } from "@/services/reports/report-metrics";
import { report, requireChatAdmin } from "../../services/quintaro";
import { average, percentage } from "./arithmetic";
import { countHours, mergeAcceptingTimes, selectStatusPeriods } from "./availability";
import {
  listFirstResponseTimes,
  listResponseTimes,
  MISSED_CHATS,
  type ReportViewer,
  selectChats,
} from "./chat-figures";
import { getLastDays, timezone } from "./report-query";
import { countSales, findSales, listLeads, selectDisplays } from "./sales-figures";
import { listTicketResponseTimes, selectNewTickets } from "./ticket-figures";

const ESTIMATED_DAYS = 28;

/** What each metric was in the last four weeks, in the unit of its target. */
function measureRecentDays(viewer: ReportViewer): Record<TargetMetric, number> {
  const { workspace } = viewer;
  const range = getLastDays(ESTIMATED_DAYS);
  const perDay = (amount: number) => round(amount / ESTIMATED_DAYS);
  const chats = selectChats(viewer, range);
  const tickets = selectNewTickets(workspace, range);
  const displays = selectDisplays(workspace, range);
  const accepting = mergeAcceptingTimes(selectStatusPeriods(workspace, {}));
  const sales = countSales(findSales(workspace, range));
  const aiSales = countSales(findSales(workspace, { ...range, ai_agents: { exists: true } }));
  return {
    total_cases: perDay(chats.length + tickets.length),
    total_chats: perDay(chats.length),
    total_tickets: perDay(tickets.length),
    missed_chats: perDay(selectChats(viewer, { ...range, ...MISSED_CHATS }).length),
    chat_availability: perDay(countHours(accepting, { from: Date.parse(range.from), to: Date.parse(range.to) })),
    avg_response_time: average(listResponseTimes(chats)),
    first_response_time: average(listFirstResponseTimes(chats)),
    tickets_first_response_time: average(listTicketResponseTimes(tickets)),
    new_tickets: perDay(tickets.length),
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

export const endpoints = [
  report("targets/set_target", {
    authorize: requireChatAdmin,
    body: z.object({ metric, target: z.number().min(0) }),
    handle({ workspace, body }) {
      workspace.reportTargets[body.metric].value = body.target;
    },
  }),

  report("targets/estimate_target", {
    authorize: requireChatAdmin,
    body: z.object({ metric, timezone }),
    handle({ body, ...viewer }) {
      viewer.workspace.reportTargets[body.metric].value = measureRecentDays(viewer)[body.metric];
    },
  }),
];
