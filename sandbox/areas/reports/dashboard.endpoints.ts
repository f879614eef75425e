/*
 * Answers the dashboard with many small metrics for one or more date ranges. For each range the
 * handler joins the shared query settings with that range's dates into a context, then runs the
 * requested entries of METRICS on it. Each metric selects its own threads, tickets or sales from
 * the workspace and returns only its own fields, so metrics do not depend on one another or on
 * their order. The table also supplies the names that the request may use.
 */
import { z } from "zod";
import type { DashboardResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import type { Fields } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { report } from "../../services/quintaro";
import { selectThreads, type ThreadFilters, type ThreadOfChat } from "../chats/archive/select-threads";
import { findCustomer } from "../chats/stored-chat";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { sumSales } from "../stores/orders";
import { countRatings, findSales } from "./figures";
import { isInRange, mapBuckets, type ParsedReportQuery, reportQuery, sortIntoBuckets, timeRange } from "./report-query";

/**
 * Rounds to whole seconds and gives 0 when the second time lies before the first.
 */
const seconds = (from: string, to: string) => Math.max(0, Math.round((Date.parse(to) - Date.parse(from)) / 1000));

/**
 * An empty list gives 0, where the plain division would give NaN.
 */
const average = (values: number[]) =>
  values.length ? Math.round(values.reduce((sum, value) => sum + value, 0) / values.length) : 0;

/**
 * Runs to the last event of any type, and is 0 for a thread without events.
 */
const getDuration = ({ thread }: ThreadOfChat) =>
  seconds(thread.created_at, thread.events.at(-1)?.created_at ?? thread.created_at);

/** Returns the seconds from the customer's first message to the first reply; empty without a reply. */
function getResponseTime({ chat, thread }: ThreadOfChat): number[] {
  // Messages visible to agents only are left out below, so an internal note does not count as a
  // reply.
  const customerId = findCustomer(chat)?.id;
  const messages = thread.events.filter(({ type, visibility }) => type === "message" && visibility !== "agents");
  const question = messages.findIndex(({ author_id }) => author_id === customerId);
  // The search starts at the question, so an agent's earlier greeting is not taken for the answer:
  // agent at 0 s, customer at 5 s and agent at 12 s give 7. Without a question the index is -1 and
  // asked is undefined, so the result is empty whatever this finds.
  const answer = messages.slice(question).find(({ author_id }) => author_id !== customerId);
  const asked = messages[question];
  return asked && answer ? [seconds(asked.created_at, answer.created_at)] : [];
}

/**
 * withRecords matters to total_cases alone; the other metrics return the same fields either way.
 */
type Metric = (context: { workspace: Workspace; query: ParsedReportQuery; withRecords: boolean }) => Fields;

/** Returns the threads of the period that also match the given filters. */
const select = (workspace: Workspace, query: ParsedReportQuery, filters: ThreadFilters = {}) =>
  selectThreads(workspace, { ...query.filters, ...filters });

/**
 * Only the date range applies to tickets, and every stored ticket is checked on each call.
 */
const selectTickets = ({ helpDesk }: Workspace, { filters }: ParsedReportQuery): StoredTicket[] =>
  [...helpDesk.tickets.values()].filter(({ createdAt }) => isInRange(createdAt, filters));

/**
 * Takes the automation value and the counting function first and returns the metric, so the
 * manual, assisted and automated variants differ in one argument.
 */
const createAutomationMetric =
  (value: string, count: (threads: ThreadOfChat[]) => Fields): Metric =>
  ({ workspace, query }) =>
    count(select(workspace, query, { automation: { value } }));

const countDuration = (threads: ThreadOfChat[]) => ({ duration: average(threads.map(getDuration)) });

/**
 * A key added here is at once accepted in requests and part of the default set, because both are
 * read from this object.
 */
const METRICS: Record<string, Metric> = {
  total_cases({ workspace, query, withRecords }) {
    const threads = select(workspace, query);
    const tickets = selectTickets(workspace, query);
    const dates = [
      ...threads.map(({ thread }) => ({ kind: "chat", at: thread.created_at })),
      ...tickets.map(({ createdAt }) => ({ kind: "ticket", at: createdAt })),
    ];
    // Chats and tickets are placed in buckets together, so one record holds both counts for the
    // same period.
    const buckets = sortIntoBuckets(query, dates, ({ at }) => at);
    const records = mapBuckets(buckets, (cases) => ({
      chats: cases.filter(({ kind }) => kind === "chat").length,
      tickets: cases.filter(({ kind }) => kind === "ticket").length,
    }));
    // The totals are returned for every range, the records only for one that asks for them.
    return {
      total: dates.length,
      chats: threads.length,
      tickets: tickets.length,
      records: withRecords ? records : undefined,
    };
  },
  ai_agent_resolutions({ workspace, query }) {
    // The rate is a whole percentage of the threads with AI agents: 6 automated of 8 give 75.
    // Without such threads it is 0, which avoids a division by zero.
    const threads = select(workspace, query, { ai_agents: { exists: true } });
    const solved = select(workspace, query, { automation: { value: "automated" } });
    return {
      total_chats: threads.length,
      resolution_rate: threads.length ? Math.round((solved.length / threads.length) * 100) : 0,
    };
  },
  chats_ai_chats: ({ workspace, query }) => ({
    ai: select(workspace, query, { ai_agents: { exists: true } }).length,
    total: select(workspace, query).length,
  }),
  chats_duration: ({ workspace, query }) => ({
    sum_duration: select(workspace, query).reduce((sum, thread) => sum + getDuration(thread), 0),
  }),
  chats_duration_manual: createAutomationMetric("manual", countDuration),
  chats_duration_automated: createAutomationMetric("automated", countDuration),
  // A thread without a reply gives an empty list that flatMap removes, so it does not pull the
  // average down as a 0 would.
  chats_first_response_time: ({ workspace, query }) => ({
    first_response_time: average(select(workspace, query).flatMap(getResponseTime)),
  }),
  // Counts the threads without a response time, which includes those in which the customer wrote
  // nothing.
  chats_missed_chats: ({ workspace, query }) => ({
    total: select(workspace, query).filter((thread) => getResponseTime(thread).length === 0).length,
  }),
  chats_csat_manual: createAutomationMetric("manual", countRatings),
  chats_csat_assisted: createAutomationMetric("assisted", countRatings),
  chats_csat_automated: createAutomationMetric("automated", countRatings),
  // Looks at the thread's queue field, not at the queue duration that the queue reports measure.
  chats_queued_visitors: ({ workspace, query }) => ({
    queued: select(workspace, query).filter(({ thread }) => thread.queue).length,
  }),
  // The Set counts each address once, so a customer with three chats is one lead. A customer
  // without an email adds nothing.
  leads({ workspace, query }) {
    const customers = select(workspace, query).map(({ chat }) => workspace.customers.get(findCustomer(chat)?.id ?? ""));
    return { leads_added: new Set(customers.flatMap((customer) => customer?.email ?? [])).size };
  },
  fernholt_new_tickets: ({ workspace, query }) => ({ new_tickets: selectTickets(workspace, query).length }),
  // Neutral ratings lower the csat, as the divisor is the number of all ratings: 6 good, 2 neutral
  // and 2 bad give 60.
  fernholt_tickets_ratings({ workspace, query }) {
    const rates = selectTickets(workspace, query).flatMap(({ rating }) => rating?.rate ?? []);
    const count = (rate: string) => rates.filter((other) => other === rate).length;
    const [good, neutral, bad] = [count("good"), count("neutral"), count("bad")];
    return { good, neutral, bad, csat: rates.length ? Math.round((good / rates.length) * 100) : 0 };
  },
  // The second sum repeats the first with one more filter, so it is a share of total and not an
  // addition to it.
  sales_total_sales: ({ workspace, query }) => ({
    total: sumSales(findSales(workspace, query.filters)),
    ai_agent_total: sumSales(findSales(workspace, { ...query.filters, ai_agents: { exists: true } })),
  }),
};

/**
 * Object.hasOwn refuses inherited names such as toString, which a test with "in" would accept.
 */
const metricName = z.string().refine((name) => Object.hasOwn(METRICS, name), "is not a known metric");

export const endpoints = [
  report("data/dashboard", {
    body: reportQuery.omit({ filters: true }).extend({
      metrics: z.array(metricName).default(Object.keys(METRICS)),
      data_ranges: z.array(timeRange.extend({ key: z.string(), include_records: z.boolean().default(false) })),
    }),
    response: wire<DashboardResult>(),
    // What remains in query lacks filters, since the schema omits them; each range fills them in
    // below.
    handle({ workspace, body: { metrics: names, data_ranges, ...query } }) {
      const periods = data_ranges.map(({ key, from, to, include_records }) => {
        const context = { workspace, query: { ...query, filters: { from, to } }, withRecords: include_records };
        // Going through METRICS rather than the requested names runs a metric once even if it is
        // named twice, and keeps the order of the table.
        const metrics = Object.entries(METRICS)
          .filter(([name]) => names.includes(name))
          .map(([name, metric]) => [name, metric(context)] as const);
        return [key, Object.fromEntries(metrics)] as const;
      });
      // The key of a range becomes a property name, so of two ranges with the same key only the
      // later one remains.
      return { metrics: Object.fromEntries(periods), generated_at: new Date().toISOString() };
    },
  }),
];
