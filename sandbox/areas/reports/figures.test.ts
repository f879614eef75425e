/*
 * Checks the reports mainly against other sources of the same figures: the chat archive, the
 * ticket list or another report. A test signs in through openReports, builds a range with
 * getBounds or getLastMonth, sends it to both sides and compares the counts. Ranges are counted
 * back from today, so few expected numbers are fixed. Many tests also ask for a figure above zero,
 * because two empty answers would agree as well.
 */
import { sumBy } from "es-toolkit";
import { Temporal } from "temporal-polyfill";
import { expect, test, vi } from "vitest";
import type { ChatFormsResult } from "@/services/reports/chat-reports.types";
import { Teammate } from "../../testing/control-client";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent, DOMAIN, Team } from "../team/sample";
import { isTeammateId } from "../team/teammates";

// Whichever test comes first generates the history.
vi.setConfig({ testTimeout: 60_000 });

/**
 * The outer key is a day, an hour or a teammate's id, depending on the report; the inner one is
 * the name of a figure.
 */
type Records = Record<string, Record<string, number>>;
/**
 * A record without the field counts as 0, so a misspelt field gives 0 and no error. The checks for
 * more than zero catch that.
 */
const add = (records: Records, field: string) => sumBy(Object.values(records), (record) => record[field] ?? 0);

async function openReports(email?: string) {
  const { call, signIn, control } = await startSandbox();
  await control.reset({ history: true });
  const token = await signIn(email);
  const post = (path: string, body: unknown) => call(`/services/quintaro/v3.7/${path}`, body, { token });
  // post returns the whole response for tests that need its status, while the other three unwrap
  // the body.
  return {
    post,
    report: async (name: string, body: unknown) => (await post(`reports/${name}`, body)).body,
    countArchive: async (filters: object) => (await post("agent/action/list_archives", { filters })).body.found_chats,
    get: async (path: string) => (await call(path, null, { token, method: "GET" })).body,
  };
}

/**
 * Covers whole days from first to last, both included, in the given zone. In UTC, 1 to 2 March
 * runs from 2026-03-01T00:00:00+00:00 to 2026-03-02T23:59:59.999+00:00.
 */
function getBounds(first: Temporal.PlainDate, last: Temporal.PlainDate, timezone: string) {
  // Goes by the start of the next calendar day, since a day on which the clocks change does not
  // have 24 hours.
  const end = last.add({ days: 1 }).toZonedDateTime(timezone).subtract({ milliseconds: 1 });
  // Drops the zone name in brackets but keeps the offset, so the text still stands for one exact
  // instant.
  const print = (time: Temporal.ZonedDateTime) => time.toString({ timeZoneName: "never" });
  return { from: print(first.toZonedDateTime(timezone)), to: print(end) };
}

function getLastMonth(timezone = "UTC") {
  // The date is the one in the given zone, which can differ from the date in UTC. With the 29 days
  // before it, today makes 30 days.
  const today = Temporal.Now.plainDateISO(timezone);
  return { timezone, filters: getBounds(today.subtract({ days: 29 }), today, timezone) };
}

/**
 * Looking back from three days ago makes sure that the two days after the change, which the test
 * also reads, are already over. The zone must have changes of clocks, as the result is null
 * otherwise and the cast hides that.
 */
const getLastClockChange = (timezone: string) =>
  (
    Temporal.Now.zonedDateTimeISO(timezone)
      .subtract({ days: 3 })
      .getTimeZoneTransition("previous") as Temporal.ZonedDateTime
  ).toPlainDate();

test.each([
  ["America/Los_Angeles", Teammate.Owner],
  ["Australia/Adelaide", Teammate.Agent],
])("in %s, each day around a change of clocks has as many chats as the archive of %s", async (timezone, email) => {
  const { report, countArchive } = await openReports(email);
  const change = getLastClockChange(timezone);
  // Two days on either side and the day of the change itself make the five records expected below.
  const filters = getBounds(change.subtract({ days: 2 }), change.add({ days: 2 }), timezone);
  const daily = await report("chats/total_chats", { timezone, filters });
  const hourly = await report("chats/total_chats", { timezone, filters, distribution: "day-hours" });
  expect(daily.total).toBeGreaterThan(0);
  expect(Object.keys(daily.records)).toHaveLength(5);
  for (const [key, { total }] of Object.entries(daily.records as Records)) {
    const day = Temporal.PlainDate.from(key);
    // The key of an hour begins with the key of its day, so the hours can be grouped without
    // parsing them.
    const hours = Object.entries(hourly.records as Records).filter(([hour]) => hour.startsWith(key));
    // The second argument of expect names the day in the message when a comparison fails.
    expect(await countArchive(getBounds(day, day, timezone)), key).toBe(total);
    expect(add(Object.fromEntries(hours), "total"), key).toBe(total);
  }
});

test("missed chats are the archive's unreplied ones, and the parts of each breakdown add up", async () => {
  const { report, countArchive } = await openReports();
  const query = getLastMonth();
  const properties = { routing: { unreplied: { values: [true] } } };
  const conditions = { properties, agents: { exists: true }, event_types: { values: ["message"] } };
  // The report gets two conditions more than the archive does below. The counts agree only if
  // asking for an agent and a message leaves out no unreplied chat.
  const missed = await report("chats/total_chats", { ...query, filters: { ...query.filters, ...conditions } });
  expect(missed.total).toBeGreaterThan(0);
  expect(missed.total).toBe(await countArchive({ ...query.filters, properties }));

  const total = await countArchive(query.filters);
  const { summary } = await report("chats/first_message_source", query);
  const engagement = await report("chats/chat_engagement", query);
  const starts = ["started_by_agent", "started_by_customer_from_greeting", "started_by_customer_without_greeting"];
  // Both breakdowns must split the same total. One comes as a ready summary, the other has to be
  // added up over its records first.
  for (const parts of [Object.values<number>(summary), starts.map((field) => add(engagement.records, field))]) {
    // Each part has to occur, or a breakdown that put all chats into a single part would pass.
    expect(Math.min(...parts)).toBeGreaterThan(0);
    expect(sumBy(parts, Number)).toBe(total);
  }
  const tags = await report("chats/tags_usage", query);
  expect(tags.summary.care).toBe(await countArchive({ ...query.filters, tags: { values: ["care"] } }));
  const campaigns = (await report("campaigns/campaigns_conversion", query)).total_by_campaign_id;
  expect(campaigns[1].message).toBe(await countArchive({ ...query.filters, greetings: { values: [1] } }));
  const ratings = await report("chats/ratings", query);
  // A score of 0 is a bad rating and 1 a good one, so this filter must not be mistaken for a
  // missing score.
  const isBad = { rating: { score: { values: [0] } } };
  expect(add(ratings.records, "bad")).toBe(await countArchive({ ...query.filters, properties: isBad }));
});

test("the past stays as it was when a teammate leaves", async () => {
  const { post, report, countArchive } = await openReports();
  // The range ends yesterday because today is still running: its figures could grow between the
  // two reads and break the exact comparison.
  const yesterday = Temporal.Now.plainDateISO("UTC").subtract({ days: 1 });
  const query = { timezone: "UTC", filters: getBounds(yesterday.subtract({ days: 29 }), yesterday, "UTC") };
  const read = async () => ({
    team: await report("teammates/teammate_performance", query),
    ranking: await report("chats/teammate_ranking", query),
    availability: await report("chats/chat_availability", query),
    own: await countArchive({ ...query.filters, agents: { values: [Agent.Aisha] } }),
    missed: await countArchive({ ...query.filters, properties: { routing: { unreplied: { values: [true] } } } }),
  });
  const before = await read();
  // Ties Aisha's row to the archive while she is still an agent, so the snapshot is known to hold
  // her chats.
  expect(before.team.records[Agent.Aisha].chats_count).toBe(before.own);
  await post("configuration/action/delete_agent", { id: Agent.Aisha });
  // Her row, her place in the ranking and her part in the totals must all survive, although she is
  // no longer among the agents.
  expect(await read()).toEqual(before);
});

test("times follow who answered and who was accepting chats", async () => {
  const { report } = await openReports();
  const query = getLastMonth("Europe/Stockholm");
  // Conditions go inside filters beside the dates. Spread over the query itself, a new filters
  // object would replace the range.
  const having = (conditions: object) => ({ ...query, filters: { ...query.filters, ...conditions } });
  const getFirstResponse = async (id: string) =>
    (await report("chats/first_response_time", having({ agent_response: { agents: { values: [id] } } }))).total;
  // Only the order of the two is checked, as the times themselves come from generated chats.
  expect(await getFirstResponse(Agent.Fern)).toBeLessThan(await getFirstResponse(Agent.Mateo));

  const { records } = await report("chats/chat_availability", having({ agents: { values: [`liam@${DOMAIN}`] } }));
  const worked = Object.entries(records as Records).filter(([, { hours }]) => hours);
  // Temporal numbers the days from Monday as 1, so 6 and 7 are the weekend. Comparing sets demands
  // that both days occur and no other does.
  expect(new Set(worked.map(([key]) => Temporal.PlainDate.from(key).dayOfWeek))).toEqual(new Set([6, 7]));
  // Shifts overlap, but an hour counts once.
  const all = await report("chats/chat_availability", query);
  expect(Math.max(...Object.values(all.records as Records).map(({ hours = 0 }) => hours))).toBeLessThanOrEqual(24);
});

test("a ticket report ends before its `to` and agrees with the ticket list, for who has no chats too", async () => {
  const { post, report, get } = await openReports(`grace@${DOMAIN}`);
  const timezone = "Asia/Kolkata";
  const first = Temporal.Now.plainDateISO(timezone).subtract({ days: 120 });
  const last = first.add({ days: 6 });
  // Here `to` is the first instant after the range. Of the second getBounds call only `from` is
  // used, the midnight that follows last: with 1 March as first, last is 7 March and `to` is 8
  // March at 00:00+05:30.
  const filters = { ...getBounds(first, last, timezone), to: getBounds(last.add({ days: 1 }), last, timezone).from };
  const { records, request } = await report("tickets/new_tickets", {
    timezone,
    filters: { ...filters, priorities: [0] },
  });
  // There are seven records and not eight, since the day that begins at `to` is outside the
  // report.
  expect(Object.keys(records)).toHaveLength(7);
  // The request must come back with `to` as it was sent, even though the report treats it as the
  // end and not as a part of the range.
  expect(request.filters.to).toBe(filters.to);
  // This list takes plain dates and includes the last one, so it gets last and not the day after.
  const list = await get(
    `/services/fernholt/v1/tickets?createdDateFrom=${first}&createdDateTo=${last}&timezone=${timezone}&priority=0`,
  );
  expect(list.totalTickets).toBeGreaterThan(0);
  expect(add(records, "newTickets")).toBe(list.totalTickets);
  // Shows that the caller has no access to chats, so the ticket report above cannot have depended
  // on it.
  expect((await post("reports/chats/total_chats", getLastMonth())).status).toBe(403);
});

test("targets and statistics come when asked for, and an estimate follows the last weeks", async () => {
  const { report } = await openReports();
  const query = { ...getLastMonth("Europe/Stockholm"), include_targets: true, include_stats: true };
  // Comparing the full list of keys proves that targets and stats are absent unless asked for.
  expect(Object.keys(await report("chats/total_chats", getLastMonth()))).toEqual(["request", "records", "total"]);

  await report("targets/set_target", { metric: "total_chats", target: 500 });
  const { targets, stats, total } = await report("chats/total_chats", query);
  // Only the number was sent; the operator is added by the service.
  expect(targets.total_chats).toEqual({ value: 500, operator: "gte" });
  // One value for each day of the range: today and the 29 before it.
  expect(Object.keys(stats.trend.total.values)).toHaveLength(30);

  await report("targets/estimate_target", { metric: "total_chats", timezone: query.timezone });
  const estimate = (await report("chats/total_chats", query)).targets.total_chats.value;
  // The target is a figure per day, so the total is divided by the 30 days first. A total of 600
  // means 20 a day, and an estimate between 16 and 24 passes.
  expect(Math.abs(estimate - total / 30)).toBeLessThan(4);
});

test.each([
  ["targets/set_target", Teammate.Agent],
  ["targets/estimate_target", Teammate.Agent],
  ["chats/teammate_ranking", Teammate.Agent],
  ["teammates/teammate_performance", Teammate.Agent],
  ["teammates/teammate_activity", Teammate.Agent],
  ["tickets/new_tickets", `liam@${DOMAIN}`],
])("%s is forbidden to %s", async (name, email) => {
  const { call, signIn } = await startSandbox();
  // One body carries the fields for all of these calls, and just the status is read, so no history
  // is needed.
  const body = { metric: "total_chats", target: 1, timezone: "UTC" };
  const response = await call(`/services/quintaro/v3.7/reports/${name}`, body, { token: await signIn(email) });
  expect(response.status).toBe(403);
});

test("cases are the chats and the new tickets, and a teammate's only by the ids that are sent", async () => {
  const { report } = await openReports();
  const query = getLastMonth();
  const cases = await report("data/total_cases", query);
  expect(add(cases.records, "chats")).toBe((await report("chats/total_chats", query)).total);
  // The new tickets have no total to compare here, so their records are added up.
  expect(add(cases.records, "tickets")).toBe(add((await report("tickets/new_tickets", query)).records, "newTickets"));
  expect(add(cases.records, "total")).toBe(cases.total);

  const filters = { ...query.filters, agents: { values: [Agent.Tom] } };
  const { records } = await report("data/total_cases", { ...query, filters });
  expect(add(records, "chats")).toBeGreaterThan(0);
  // The id that was sent is Tom's in the chats. The filter must leave no tickets at all, and not
  // fall back to counting everybody's.
  expect(add(records, "tickets")).toBe(0);
});

test.each(["pre_chat", "post_chat"])("every %s form is displayed at least as often as it is sent", async (type) => {
  const { report } = await openReports();
  const { forms, text_fields_available }: ChatFormsResult = await report("chats/chat_forms", {
    ...getLastMonth(),
    form_type: type,
  });
  expect(text_fields_available).toBe(true);
  expect(sumBy(forms, ({ count }) => count)).toBeGreaterThan(10);
  for (const { count, impressions, fields } of forms) {
    expect(impressions).toBeGreaterThanOrEqual(count);
    const required = fields.find((field) => field.required);
    // A required field is answered in each form that is sent, so its answers add up to the count.
    // A form without a required field would add up to 0 and pass only if it was never sent.
    expect(sumBy(required?.answers ?? [], (answer) => answer.count)).toBe(count);
  }
});

test("a teammate's figures agree with the archive, the availability report and the activity", async () => {
  const { report, countArchive } = await openReports();
  const { timezone, filters } = getLastMonth("Pacific/Auckland");
  const own = { timezone, filters: { ...filters, agents: { values: [Agent.Tom] } } };
  const { records, summary } = await report("teammates/teammate_performance", { timezone, filters });
  const tom = records[Agent.Tom];
  expect(tom.chats_count).toBeGreaterThan(0);
  expect(tom.chats_count).toBe(await countArchive(own.filters));
  expect(summary.chats_count).toBe(await countArchive(filters));
  // One report gives seconds and the other hours, so 7200 is compared as 2. One decimal allows a
  // difference of less than 0.05 hours.
  expect(tom.accepting_chats_time / 3600).toBeCloseTo((await report("chats/chat_availability", own)).total, 1);
  // The filter must leave Tom as the only key, without empty entries for the others.
  expect(Object.keys((await report("teammates/teammate_activity", own)).agent_activity)).toEqual([Agent.Tom]);
});

test("an admin of two teams counts, lists and opens the chats of all", async () => {
  const owner = await openReports();
  // openReports resets the history for each caller, so comparing the two also relies on both
  // getting the same chats.
  const admin = await openReports(Teammate.Admin);
  const query = getLastMonth();
  const sales = { ...query.filters, groups: { values: [Team.Sales] }, agents: { values: [Agent.Aisha] } };
  for (const filters of [query.filters, sales]) {
    const { total } = await admin.report("chats/total_chats", { ...query, filters });
    expect(total).toBeGreaterThan(0);
    // The owner's count is the yardstick: if chats were hidden from the admin, the admin's own two
    // figures could still agree with each other.
    expect(total).toBe(await owner.countArchive(filters));
    expect(total).toBe(await admin.countArchive(filters));
  }
  const { chats } = (await admin.post("agent/action/list_archives", { filters: sales })).body;
  // Being counted and listed does not prove that a chat can be opened, so one is fetched as well.
  expect((await admin.post("agent/action/get_chat", { chat_id: chats[0].id })).status).toBe(200);
});

test("the overview's chats per hour are those of a teammate", async () => {
  const { report } = await openReports();
  const { timezone, filters } = getLastMonth();
  const metric = "chats_per_hour_manual";
  const data_ranges = [{ key: "month", ...filters }];
  const { metrics } = await report("data/dashboard", { timezone, metrics: [metric], data_ranges });
  const manual = { ...filters, automation: { value: "manual" } };
  const { total } = await report("chats/total_chats", { timezone, filters: manual });
  const { records } = await report("teammates/teammate_performance", { timezone, filters });
  // The records can hold ids that are not a teammate's. Their logged-in time would add to the
  // hours and lower the rate.
  const teammates = Object.entries(records as Records).filter(([id]) => isTeammateId(id));
  const hours = add(Object.fromEntries(teammates), "logged_in_time") / 3600;
  // The metric's name is the key twice, once for the metric and once inside its result. As an
  // example, 300 manual chats in 120 hours give 2.5.
  expect(metrics.month[metric]).toEqual({ [metric]: expect.closeTo(total / hours, 2) });
});

test("a status counts from when it is set until the next one, or until now", async () => {
  const { post, report } = await openReports();
  // Going offline before the range begins keeps an earlier status from reaching into it.
  await post("agent/action/set_routing_status", { status: "offline" });
  const from = new Date().toISOString();
  for (const status of ["not_accepting_chats", "offline", "accepting_chats"]) {
    await post("agent/action/set_routing_status", { status });
    const setAt = Date.now();
    // Waits until the clock has left the millisecond in which the status was set. Two changes with
    // the same time would leave a stretch without length, and their order would be unclear.
    await vi.waitUntil(() => Date.now() > setAt, { interval: 1 });
  }
  const filters = { from, to: getLastMonth().filters.to };
  const { agent_activity } = await report("teammates/teammate_activity", { timezone: "UTC", filters });
  // Three changes give two entries, because the offline stretch between them is not listed.
  // toMatchObject also checks the length of the array, so a third entry would fail.
  expect(agent_activity[Agent.Nora]).toMatchObject([{ type: "away" }, { type: "online" }]);
  const [away, online] = agent_activity[Agent.Nora];
  // The gap must be real: away ends when offline is set, and online starts only later.
  expect(Date.parse(away.end_instant)).toBeLessThan(Date.parse(online.start_instant));
  // No status follows the last one, so it ends at the present moment although the range runs to
  // the end of the day.
  expect(Date.parse(online.end_instant)).toBeLessThanOrEqual(Date.now());
});

test("each topic's days add up to its chats, and its examples are in the archive", async () => {
  const { report, countArchive } = await openReports();
  const { topics } = await report("chats/chat_topics", getLastMonth("Asia/Kolkata"));
  expect(topics.length).toBeGreaterThan(5);
  for (const { metrics, example_thread_ids } of topics) {
    expect(sumBy(Object.values(metrics.chats_count_per_period), Number)).toBe(metrics.count);
    // Only the thread's id is sent, without dates, so a count of 1 means that the example exists
    // in the archive.
    expect(await countArchive({ thread_ids: [example_thread_ids[0].thread_id] })).toBe(1);
  }
});
