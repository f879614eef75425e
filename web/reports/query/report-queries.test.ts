/*
 * Covers the path from filter state to API query for chat, ticket, sales and AI agent reports. The
 * clock is frozen for each test, since range ends are clamped to today. Most cases share one week
 * in May 2025, given as filter state in `WEEK` and as the expected UTC bounds in `WEEK_BOUNDS`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { buildChatReportQueries, toTotalChatsApiFilters } from "./chat-report-queries";
import { buildAiResolutionQueries, buildSalesPreviousRangeQueries } from "./previous-range-queries";
import type { QueryFiltersState } from "./report-filters-state";
import { buildPeriodRequests, getReportDistribution, toRangeFilters } from "./report-range";
import { buildTicketReportQuery } from "./ticket-report-query";

const day = (text: string) => Temporal.PlainDate.from(text);
const range = (from: string, to: string) => ({ from: day(from), to: day(to) });
const WEEK = { from: { value: day("2025-05-01") }, to: { value: day("2025-05-07") } };
const WEEK_BOUNDS = { from: "2025-05-01T00:00:00.000+00:00", to: "2025-05-07T23:59:59.999+00:00" };

// At this moment it is still 9 March in UTC, but already 01:30 on 10 March in Kolkata, which tells
// the report's day from the UTC day.
beforeEach(() => void vi.useFakeTimers({ now: new Date("2026-03-09T20:00:00Z") }));
afterEach(() => void vi.useRealTimers());

// Only complete years and months count. 2023-01-02 to 2026-01-01 is one day short of 3 years, so
// it falls back to months; 2025-01-01 to 2025-03-31 is one day short of 3 months, so it falls back
// to days. Hourly wins whatever the length.
test.each([
  ["daily", "2023-01-01", "2026-01-01", "year"],
  ["daily", "2023-01-02", "2026-01-01", "month"],
  ["daily", "2025-01-01", "2025-04-01", "month"],
  ["daily", "2025-01-01", "2025-03-31", "day"],
  ["hourly", "2023-01-01", "2026-01-01", "day-hours"],
] as const)("%s from %s to %s is split by %s", (distribution, from, to, expected) => {
  expect(getReportDistribution(distribution, day(from), day(to))).toBe(expected);
});

// Both ends of the future range collapse to 10 March in Kolkata, leaving a single whole day.
test("a range ends today in the report's time zone, but an overview period may go on", () => {
  const future = range("2026-03-20", "2026-03-29");
  expect(toRangeFilters(future, "Asia/Kolkata")).toEqual({
    from: "2026-03-10T00:00:00.000+05:30",
    to: "2026-03-10T23:59:59.999+05:30",
  });
  // Berlin moves to summer time on 29 March 2026, so the period starts at +01:00 and ends at
  // +02:00. The end must be found from the next midnight, not by adding 24 hours.
  expect(buildPeriodRequests(future, range("2026-03-10", "2026-03-19"), "Europe/Berlin")).toEqual([
    {
      key: "current_period",
      from: "2026-03-20T00:00:00.000+01:00",
      to: "2026-03-29T23:59:59.999+02:00",
      include_records: true,
    },
    { key: "previous_period", from: "2026-03-10T00:00:00.000+01:00", to: "2026-03-19T23:59:59.999+01:00" },
  ]);
});

const UNREPLIED = { unreplied: { values: [true] } };

// Each row pairs a state with the filters it adds. Empty lists add nothing, agents and AI agents
// share one list, and named agents win over "unassigned". Team ids become numbers, and the keyword
// is trimmed.
test.each<[Partial<QueryFiltersState>, object]>([
  [{ agent: { value: [] }, team: { value: [] }, keyword: {} }, {}],
  [
    { agent: { value: ["ann"] }, aiAgent: { value: ["bot"] }, assignment: { value: "unassigned" } },
    { agents: { values: ["ann", "bot"] } },
  ],
  [{ assignment: { value: "unassigned" } }, { agents: { exists: false } }],
  [
    { team: { value: ["12", "7"] }, tag: { value: { exists: false } } },
    { groups: { values: [12, 7] }, tags: { exists: false } },
  ],
  [
    { availability: { value: "offline" } },
    {
      properties: { routing: { ...UNREPLIED, group_status_at_start: { values: ["offline", "not_accepting_chats"] } } },
    },
  ],
  [
    { country: { value: { mode: "exclude", codes: ["SE"] } } },
    { customer_countries: { exclude_values: ["SE"], require_every_value: false } },
  ],
  [
    { keyword: { value: " pot " }, automationLevel: { value: "assisted" } },
    { query: "pot", automation: { value: "assisted" } },
  ],
])("the filters %j go on top of the report's own", (state, expected) => {
  // A fresh copy on each call, so that the last check compares the used base with an untouched
  // one.
  const createBase = () => ({ agents: { exists: true }, properties: { routing: { ...UNREPLIED } } });
  const base = createBase();
  // A filter replaces the base's value under the same key, except for routing: the offline case
  // has to keep the base's `unreplied`.
  expect(toTotalChatsApiFilters({ ...WEEK, ...state }, "UTC", base)).toEqual({
    ...createBase(),
    ...WEEK_BOUNDS,
    ...expected,
  });
  // Reports may reuse their base filters, so the nested merge must not write into them.
  expect(base).toEqual(createBase());
});

// The list holds the main query, then the comparisons by range, agent and team. The team has no
// main value, so its comparison adds `groups` to filters that lack it.
test("each comparison is the first query with one thing replaced, and without statistics", () => {
  const state: QueryFiltersState = {
    from: { ...WEEK.from, compareValue: day("2025-04-01") },
    to: { ...WEEK.to, compareValue: day("2025-04-07") },
    agent: { value: ["ann"], compareValue: ["bob"] },
    team: { compareValue: ["3"] },
  };
  const query = { timezone: "UTC", distribution: "day" };
  const filters = { ...WEEK_BOUNDS, agents: { values: ["ann"] } };
  expect(buildChatReportQueries(state, "UTC", { includeStats: true })).toEqual([
    { ...query, filters, include_stats: true },
    { ...query, filters: { ...filters, from: "2025-04-01T00:00:00.000+00:00", to: "2025-04-07T23:59:59.999+00:00" } },
    { ...query, filters: { ...filters, agents: { values: ["bob"] } } },
    { ...query, filters: { ...filters, groups: { values: [3] } } },
  ]);
  // A comparison range needs both of its dates, and an empty list of agents is no comparison, so
  // just the main query is left.
  expect(buildChatReportQueries({ ...state, to: WEEK.to, agent: { compareValue: [] }, team: {} }, "UTC")).toHaveLength(
    1,
  );
});

// The week ends on 7 May, so the query ends at 00:00 on 8 May. Team ids stay strings here, unlike
// in chat queries, and the empty source list is left out.
test.each([
  [["tagged"], { exists: true }],
  [["not_tagged"], { exists: false }],
  [["a", "b"], { values: ["a", "b"], require_every_value: false }],
])("a ticket query with the tags %j ends at the start of the next day", (value, tags) => {
  const state = {
    ...WEEK,
    ticketTag: { value },
    team: { value: ["12"] },
    priority: { value: [20] },
    source: { value: [] },
  };
  expect(buildTicketReportQuery(state, "UTC", { hourly: true })).toEqual({
    distribution: "hour",
    timezone: "UTC",
    filters: {
      from: WEEK_BOUNDS.from,
      to: "2025-05-08T00:00:00.000+00:00",
      groups: { values: ["12"] },
      priorities: [20],
      tags,
    },
  });
});

// 8 to 14 May is 7 days counting both ends, which makes the previous range 1 to 7 May.
test("the previous range has the same length and ends the day before", () => {
  const [, previous] = buildSalesPreviousRangeQueries(day("2025-05-08"), day("2025-05-14"), "UTC", { query: "pot" });
  expect(previous).toMatchObject({
    currency: "USD",
    include_top_orders: false,
    filters: { ...WEEK_BOUNDS, query: "pot" },
  });
});

// The ratings keep the caller's "manual", while the assisted figure sets its own "assisted" over
// it. The bot list replaces the default `exists: true` in both.
test("the caller may narrow the AI agents, but not replace what a figure counts", () => {
  const filters = { ai_agents: { values: ["bot"] }, automation: { value: "manual" as const } };
  const queries = buildAiResolutionQueries(WEEK.from.value, WEEK.to.value, "UTC", filters);
  expect(queries.chatRatingsQueries[0]?.filters).toEqual({ ...WEEK_BOUNDS, ...filters });
  expect(queries.aiAgentAssistedTotalChatsQueries[0]?.filters).toMatchObject({
    ai_agents: { values: ["bot"] },
    automation: { value: "assisted" },
    properties: { chats: { resolved: { exists: true } } },
  });
});
