/*
 * Answers one request for many figures over several time ranges. For each range the handler builds
 * a `Period`, which joins the viewer with a query narrowed to that range, and passes it to the
 * requested functions of `METRICS`. These select chats, tickets, sales, leads or visitors and
 * reduce them to a few fields. The reply is keyed by range and then by metric name. Metrics share
 * no results, so each can be changed without regard to the others.
 */
import { countBy, round, sum, sumBy } from "es-toolkit";
import { z } from "zod";
import type { DashboardResult } from "@/services/reports/reports.types";
import { wire } from "../../../core/endpoint";
import type { Fields } from "../../../core/schemas";
import { report } from "../../../services/quintaro";
import type { ThreadFilters, ThreadOfChat } from "../../chats/archive/select-threads";
import { sumSales } from "../../stores/orders";
import { average, percentage, secondsBetween } from "../arithmetic";
import { countHours, selectStatusPeriods } from "../availability";
import {
  countRatings,
  getDuration,
  listFirstResponseTimes,
  MISSED_CHATS,
  type ReportViewer,
  selectChats,
  wasQueued,
} from "../chats/chat-figures";
import { reportQuery, type SeriesQuery, timeRange } from "../report-query";
import { findSales, listLeads, selectVisitors } from "../sales/sales-figures";
import { toSeries } from "../series";
import {
  countTicketRatings,
  getRatingTime,
  listTicketResponseTimes,
  listTickets,
  selectByStatusTime,
  selectByTime,
  selectNewTickets,
} from "../tickets/ticket-figures";
import { countCases, seesTickets, selectCases } from "./case-figures";

const TOP_TOPICS = 5;

/**
 * One requested range in the shape that the selectors take for both viewer and query, so a metric
 * can pass it on whole. Its filters hold nothing but the times; narrower filters come from the
 * metric itself.
 */
interface Period extends ReportViewer {
  body: SeriesQuery;
  withRecords: boolean;
}

/**
 * A metric is a function so that figures nobody asked for are never computed.
 */
type Metric = (period: Period) => Fields;

/** Returns the chats of the period that also match the given filters. */
const select = (period: Period, filters: ThreadFilters = {}) =>
  selectChats(period, { ...period.body.filters, ...filters });

const selectTickets = ({ workspace, body }: Period) => selectNewTickets(workspace, body.filters);

/**
 * Goes by the time of the status change, so a ticket created before the period still counts if it
 * was solved or closed within it.
 */
const selectChanges = ({ workspace, body }: Period, status: "solved" | "closed") =>
  selectByStatusTime(listTickets(workspace), status, body.filters);

/**
 * Binds an automation level and a way of counting, and leaves the selection of chats until a
 * period is known.
 */
const createAutomationMetric =
  (value: string, count: (threads: ThreadOfChat[]) => Fields): Metric =>
  (period) =>
    count(select(period, { automation: { value } }));

const countDuration = (threads: ThreadOfChat[]) => ({ duration: average(threads.map(getDuration)) });

/** The chats of one automation level for each hour that one of its staff was logged in. */
function getChatsPerHour(period: Period, value: "manual" | "automated"): number {
  const { workspace, body } = period;
  // For automated chats the hours are those of the bots. For manual chats no agent filter is set.
  const agents = value === "automated" ? { values: workspace.bots.map(({ id }) => id) } : undefined;
  // `countHours` takes milliseconds, while the query carries its times as text.
  const hours = countHours(selectStatusPeriods(workspace, { agents }), {
    from: Date.parse(body.filters.from),
    to: Date.parse(body.filters.to),
  });
  // Without any logged hours the rate is 0 instead of a division by zero. Otherwise 7 chats in 3
  // hours give 2.33.
  return hours > 0 ? round(select(period, { automation: { value } }).length / hours, 2) : 0;
}

/**
 * The keys are the public names: they validate the request, serve as its default and label the
 * reply. A new entry is therefore offered at once, and computed for callers who name no metrics.
 * The prefix `fernholt_` has an effect too, as the handler hides such metrics from viewers without
 * access to tickets.
 */
const METRICS: Record<string, Metric> = {
  total_cases(period) {
    const cases = selectCases(period, period.body.filters);
    // The series is built on request only, from the same cases as the totals, so the two cannot
    // disagree about what was selected.
    const records = period.withRecords ? toSeries(period, cases, ({ at }) => at, countCases).records : undefined;
    return { ...countCases(cases), records };
  },
  top_chat_topics(period) {
    // Chats without a topic are counted under the key "undefined", which the lookup by topic id
    // below passes over.
    const counts = countBy(select(period), ({ thread }) => String(thread.properties.insights?.topic_id));
    const topics = period.workspace.chatTopics
      .map((topic) => ({ ...topic, threads_count: counts[topic.id] ?? 0 }))
      .filter(({ threads_count }) => threads_count > 0);
    // Sorting in place is harmless here, since `map` and `filter` have already made a new array
    // and the workspace keeps its order. Topics with equal counts stay in that order.
    return { top_topics: topics.sort((a, b) => b.threads_count - a.threads_count).slice(0, TOP_TOPICS) };
  },
  // The second figure repeats the first with one more filter, so it is a part of the total and
  // must not be added to it.
  sales_total_sales: (period) => ({
    total: sumSales(findSales(period, period.body.filters)),
    ai_agent_total: sumSales(findSales(period, { ...period.body.filters, ai_agents: { exists: true } })),
  }),
  ai_agent_resolutions(period) {
    // Asks for chats in which the property is present, whatever its value. Chats without a verdict
    // thus stay out of both the total and the rate.
    const threads = select(period, {
      ai_agents: { exists: true },
      properties: { chats: { resolved: { exists: true } } },
    });
    // Here the value matters: a chat marked as not resolved remains in the total but lowers the
    // rate.
    const resolved = threads.filter(({ thread }) => thread.properties.chats?.resolved);
    // Exact enough for the page to round it as it rounds the shares that it counts itself.
    return { total_chats: threads.length, resolution_rate: percentage(resolved.length, threads.length, 4) };
  },
  chats_ai_chats: (period) => ({
    ai: select(period, { ai_agents: { exists: true } }).length,
    total: select(period).length,
  }),
  stats_visitors: (period) => ({ unique_visitors: selectVisitors(period, period.body.filters).length }),
  // Leads are looked for among the chats of the period, and the qualified ones are a part of
  // `leads_added`.
  leads(period) {
    const leads = listLeads(period.workspace, select(period));
    return { leads_added: leads.length, qualified_leads_added: leads.filter(({ isQualified }) => isQualified).length };
  },
  chats_duration: (period) => ({ sum_duration: sumBy(select(period), getDuration) }),
  chats_duration_manual: createAutomationMetric("manual", countDuration),
  chats_duration_automated: createAutomationMetric("automated", countDuration),
  chats_first_response_time: (period) => ({ first_response_time: average(listFirstResponseTimes(select(period))) }),
  chats_per_hour_manual: (period) => ({ chats_per_hour_manual: getChatsPerHour(period, "manual") }),
  chats_per_hour_automated: (period) => ({ chats_per_hour_automated: getChatsPerHour(period, "automated") }),
  chats_missed_chats: (period) => ({ total: select(period, MISSED_CHATS).length }),
  chats_csat_manual: createAutomationMetric("manual", countRatings),
  chats_csat_assisted: createAutomationMetric("assisted", countRatings),
  chats_csat_automated: createAutomationMetric("automated", countRatings),
  chats_queued_visitors: (period) => ({ queued: select(period).filter(wasQueued).length }),
  fernholt_new_tickets: (period) => ({ new_tickets: selectTickets(period).length }),
  fernholt_closed_tickets: (period) => ({ closed: selectChanges(period, "closed").length }),
  fernholt_solved_tickets: (period) => ({ solved: selectChanges(period, "solved").length }),
  // Selects by the time of the rating, not by that of the ticket's creation.
  fernholt_tickets_ratings: ({ workspace, body }) =>
    countTicketRatings(selectByTime(listTickets(workspace), getRatingTime, body.filters)),
  // Returns sum and count instead of an average: times of 60 and 120 seconds give 180 and 2. With
  // no responses both are 0, and the division is left to the reader.
  fernholt_tickets_response_time(period) {
    const times = listTicketResponseTimes(selectTickets(period));
    return { sum_seconds_to_response: sum(times), count: times.length };
  },
  // Measures from the creation of a ticket to the moment it was solved, for tickets solved in the
  // period.
  fernholt_tickets_resolution_time(period) {
    const times = selectChanges(period, "solved").map(({ ticket, at }) => secondsBetween(ticket.createdAt, at));
    return { sum_seconds_from_creation: sum(times), count: times.length };
  },
};

/**
 * `Object.hasOwn` refuses inherited names such as "toString", which a plain lookup in the table
 * would find.
 */
const metricName = z.string().refine((name) => Object.hasOwn(METRICS, name), "is not a known metric");

export const endpoints = [
  report("data/dashboard", {
    body: reportQuery.pick({ distribution: true, timezone: true }).extend({
      metrics: z.array(metricName).default(Object.keys(METRICS)),
      data_ranges: z.array(timeRange.extend({ key: z.string(), include_records: z.boolean().default(false) })),
    }),
    response: wire<DashboardResult>(),
    handle({ workspace, agent, body: { metrics: names, data_ranges, ...query } }) {
      // Ranges are measured independently and may overlap. Their keys should differ, because of
      // two ranges with the same key only the later one remains in the reply.
      const periods = data_ranges.map(({ key, from, to, include_records }) => {
        const period = { workspace, agent, body: { ...query, filters: { from, to } }, withRecords: include_records };
        // Walks the table and not the requested names, so a name given twice is computed once and
        // the reply follows the table's order. Ticket metrics are left out without an error for
        // viewers who may not see tickets.
        const metrics = Object.entries(METRICS)
          .filter(([name]) => names.includes(name) && (!name.startsWith("fernholt_") || seesTickets(period)))
          .map(([name, metric]) => [name, metric(period)] as const);
        return [key, Object.fromEntries(metrics)] as const;
      });
      return { metrics: Object.fromEntries(periods) };
    },
  }),
];
