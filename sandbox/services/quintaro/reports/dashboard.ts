/*
 * Works out a set of named figures for several periods in one request. Each period becomes a
 * report query of its own, which is handed to the wanted metrics; each selects its chats, tickets
 * or sales from the state and returns a small object. Metrics don't depend on one another, so one
 * can be added to the table alone. Times are in seconds and rates in whole percent.
 */
import { type Fields, getObjects, getOptionalFlag, getOptionalTexts, getText } from "../../../fields";
import { selectThreads, type ThreadOfChat } from "../../../workspace/chats/select-threads";
import { findCustomer } from "../../../workspace/chats/stored-chat";
import type { StoredTicket } from "../../../workspace/help-desk/help-desk.types";
import { sumSales } from "../../../workspace/orders";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { countRatings } from "./chat-reports";
import { mapBuckets, type ReportQuery, readReportQuery, sortIntoBuckets } from "./report-query";
import { findSales } from "./sales-reports";

/**
 * An end before its start counts as zero, not as a negative time.
 */
const seconds = (from: string, to: string) => Math.max(0, Math.round((Date.parse(to) - Date.parse(from)) / 1000));

/**
 * Zero for an empty list, which would otherwise divide by zero.
 */
const average = (values: number[]) =>
  values.length ? Math.round(values.reduce((sum, value) => sum + value, 0) / values.length) : 0;

/**
 * Runs from the start of the thread to its latest event; a thread without events lasts 0 seconds.
 */
const getDuration = ({ thread }: ThreadOfChat) =>
  seconds(thread.created_at, thread.events.at(-1)?.created_at ?? thread.created_at);

/** From the customer's first message to the first answer; nothing when there was none. */
function getResponseTime({ chat, thread }: ThreadOfChat): number[] {
  const customerId = findCustomer(chat)?.id;
  // Messages that only agents can see are no answer to the customer.
  const messages = thread.events.filter(({ type, visibility }) => type === "message" && visibility !== "agents");
  const question = messages.findIndex(({ author_id }) => author_id === customerId);
  // Searching from the question on skips a greeting sent before it. A greeting at 10:00:00, a
  // question at 10:00:05 and a reply at 10:00:35 give 30 seconds.
  const answer = messages.slice(question).find(({ author_id }) => author_id !== customerId);
  // If the customer wrote nothing, the index is -1 and this is undefined, so the result is empty
  // whatever was found as an answer.
  const asked = messages[question];
  return asked && answer ? [seconds(asked.created_at, answer.created_at)] : [];
}

/**
 * `withRecords` asks for the figures per bucket too; a metric without such records ignores it.
 */
type Metric = (context: { state: State; query: ReportQuery; withRecords: boolean }) => Fields;

/** The chats of the period, or those that met the other wishes too. */
const select = (state: State, query: ReportQuery, filters: Fields = {}) =>
  selectThreads(state.workspace, { ...query.filters, ...filters });

/**
 * Tickets count by their creation, both ends included. A bound that can't be parsed selects none.
 */
function selectTickets({ workspace }: State, { filters: { from, to } }: ReportQuery): StoredTicket[] {
  const [start, end] = [Date.parse(String(from)), Date.parse(String(to))];
  return [...workspace.helpDesk.tickets.values()].filter(({ createdAt }) => {
    const time = Date.parse(createdAt);
    return time >= start && time <= end;
  });
}

/**
 * Builds a metric that narrows the period's chats to one kind of automation and leaves the
 * counting to `count`.
 */
const createAutomationMetric =
  (value: string, count: (threads: ThreadOfChat[]) => Fields): Metric =>
  ({ state, query }) =>
    count(select(state, query, { automation: { value } }));

const countDuration = (threads: ThreadOfChat[]) => ({ duration: average(threads.map(getDuration)) });

/**
 * The keys are the names that a request lists under `metrics` and the keys of the answer.
 */
const METRICS: Record<string, Metric> = {
  total_cases({ state, query, withRecords }) {
    const threads = select(state, query);
    const tickets = selectTickets(state, query);
    const dates = [
      ...threads.map(({ thread }) => ({ kind: "chat", at: thread.created_at })),
      ...tickets.map(({ createdAt }) => ({ kind: "ticket", at: createdAt })),
    ];
    // Chats and tickets share one list so that they fall into the same buckets; `kind` tells them
    // apart again when counting. This runs even without `withRecords`, so a range that can't be
    // divided into buckets is refused either way.
    const buckets = sortIntoBuckets(query, dates, ({ at }) => at);
    const records = mapBuckets(buckets, (cases) => ({
      chats: cases.filter(({ kind }) => kind === "chat").length,
      tickets: cases.filter(({ kind }) => kind === "ticket").length,
    }));
    return {
      total: dates.length,
      chats: threads.length,
      tickets: tickets.length,
      records: withRecords ? records : undefined,
    };
  },
  // Sets automated chats against those with an AI agent: 3 against 8 give 38. Without any of the
  // latter the rate is 0.
  ai_agent_resolutions({ state, query }) {
    const threads = select(state, query, { ai_agents: { exists: true } });
    const solved = select(state, query, { automation: { value: "automated" } });
    return {
      total_chats: threads.length,
      resolution_rate: threads.length ? Math.round((solved.length / threads.length) * 100) : 0,
    };
  },
  chats_ai_chats: ({ state, query }) => ({
    ai: select(state, query, { ai_agents: { exists: true } }).length,
    total: select(state, query).length,
  }),
  // A sum over all chats, unlike the two metrics below, which give averages.
  chats_duration: ({ state, query }) => ({
    sum_duration: select(state, query).reduce((sum, thread) => sum + getDuration(thread), 0),
  }),
  chats_duration_manual: createAutomationMetric("manual", countDuration),
  chats_duration_automated: createAutomationMetric("automated", countDuration),
  // Chats without an answer add nothing to the list instead of a zero: 30 seconds, no answer and
  // 90 seconds average 60.
  chats_first_response_time: ({ state, query }) => ({
    first_response_time: average(select(state, query).flatMap(getResponseTime)),
  }),
  // Chats in which the customer wrote nothing count here as well, since they have no response time
  // either.
  chats_missed_chats: ({ state, query }) => ({
    total: select(state, query).filter((thread) => getResponseTime(thread).length === 0).length,
  }),
  chats_csat_manual: createAutomationMetric("manual", countRatings),
  chats_csat_assisted: createAutomationMetric("assisted", countRatings),
  chats_csat_automated: createAutomationMetric("automated", countRatings),
  chats_queued_visitors: ({ state, query }) => ({
    queued: select(state, query).filter(({ thread }) => thread.queue).length,
  }),
  // Counts distinct email addresses, not chats: a customer who returns adds one lead, and one
  // without an address adds none.
  leads({ state, query }) {
    const customers = select(state, query).map(({ chat }) =>
      state.workspace.customers.get(findCustomer(chat)?.id ?? ""),
    );
    return { leads_added: new Set(customers.flatMap((customer) => customer?.email ?? [])).size };
  },
  fernholt_new_tickets: ({ state, query }) => ({ new_tickets: selectTickets(state, query).length }),
  // Neutral ratings are part of the divisor here. Three good, one neutral and one bad give 60,
  // where leaving out the neutral one would give 75.
  fernholt_tickets_ratings({ state, query }) {
    const rates = selectTickets(state, query).flatMap(({ rating }) => rating?.rate ?? []);
    const count = (rate: string) => rates.filter((other) => other === rate).length;
    const [good, neutral, bad] = [count("good"), count("neutral"), count("bad")];
    return { good, neutral, bad, csat: rates.length ? Math.round((good / rates.length) * 100) : 0 };
  },
  // The second sum spreads the period's filters first and adds the AI agent condition, so both
  // cover the same days.
  sales_total_sales: ({ state, query }) => ({
    total: sumSales(findSales(state, query)),
    ai_agent_total: sumSales(
      findSales(state, { ...query, filters: { ...query.filters, ai_agents: { exists: true } } }),
    ),
  }),
};

/** The figures of several periods side by side. */
export const createDashboard = (state: State): Actions => ({
  "data/dashboard": (body) => {
    const names = getOptionalTexts(body, "metrics") ?? Object.keys(METRICS);
    const periods = getObjects(body, "data_ranges").map((range) => {
      // The range replaces the filters of the body, while distribution and timezone stay common to
      // all periods.
      const query = readReportQuery({ ...body, filters: { from: range.from, to: range.to } });
      const context = { state, query, withRecords: getOptionalFlag(range, "include_records") ?? false };
      // Goes through the table, not the request: unknown names are passed over, and the order of
      // the answer doesn't depend on the request.
      const metrics = Object.entries(METRICS)
        .filter(([name]) => names.includes(name))
        .map(([name, metric]) => [name, metric(context)]);
      // The key names the period in the answer; of two ranges with the same key the later one
      // remains.
      return [getText(range, "key"), Object.fromEntries(metrics)];
    });
    return { metrics: Object.fromEntries(periods), generated_at: new Date().toISOString() };
  },
});
