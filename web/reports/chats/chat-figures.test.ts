/*
 * Checks the calculations behind the chat reports without rendering anything: totals, exports,
 * query building, links and form summaries. Most tests pass small hand-made records through a
 * report's metrics or builders and compare the outcome with numbers that can be worked out by
 * hand. A shared week of filters and a helper that wraps records into a result supply the common
 * input.
 */
import { expect, test } from "vitest";
import type { ChatFormResult, ResponseTimeResult } from "@/services/reports/chat-reports.types";
import type { ReportResult, TagFilterValue } from "@/services/reports/reports.types";
import { buildBreakdownCsv, formatFigure, getRowTotals } from "../cards/breakdown/breakdown-rows";
import { niceDurationAxisMax } from "../charts/plot/axis";
import { toRangePatch } from "../filters/date-ranges";
import { buildTicketListLink } from "../links/ticket-list-link";
import { AVAILABILITY_ROWS, buildAvailabilityQueries, STATUS_METRICS } from "./availability/availability-figures";
import { DURATION_METRICS, DURATION_ROWS } from "./duration/duration-figures";
import { buildEngagementQueries, getEngagementMetrics } from "./engagement/engagement-figures";
import { summarizeForms, toFormCard, toFormCsvRows } from "./forms/form-figures";
import { WAITING_TIME_METRICS } from "./queued-customers/queue-figures";
import { buildFirstResponseTimeQueries, describeResponseTime } from "./response-times/response-time-figures";
import { toRankingRows } from "./satisfaction/satisfaction-figures";
import { buildTagsUsageQuery, rankTags, toTagMetric } from "./tags-usage/tag-figures";
import { buildTotalCasesQueries } from "./total-cases/case-figures";

/**
 * Seven days, both ends included, so the period before runs from 1 to 7 March; the test of total
 * cases relies on that.
 */
const WEEK = toRangePatch({ from: Temporal.PlainDate.from("2025-03-08"), to: Temporal.PlainDate.from("2025-03-14") });

/** A result with one record a day, from 1 March on. */
function toResult<Figures>(records: Figures[], total = 1): ReportResult<Figures> & { total: number } {
  // The range ends on 20 March however few records there are, which the campaign link test needs.
  // The date keys below have one digit after the zero, so they hold for up to nine records.
  const filters = { from: "2025-03-01T00:00:00.000+00:00", to: "2025-03-20T23:59:59.999+00:00" };
  return {
    request: { distribution: "day", timezone: "UTC", filters },
    records: Object.fromEntries(records.map((record, index) => [`2025-03-0${index + 1}`, record])),
    total,
  };
}

test("durations are averaged per chat, and exported in minutes", () => {
  // The sums grow with the count while the durations are averages per chat, as in a day's real
  // record.
  const day = (count: number, duration: number) => ({
    count,
    duration,
    agents_chatting_duration: duration / 2,
    sum_duration: count * duration,
    sum_agents_chatting_duration: (count * duration) / 2,
  });
  const result = toResult([day(2, 60), day(1, 180)]);
  // Weighted by chats: (2 × 60 + 1 × 180) / 3 = 100, where a plain mean of the two days would give
  // 120. The teammates' part is half of it.
  expect(getRowTotals(DURATION_METRICS, result)).toEqual([100, 50]);
  // No chats means no weight to divide by, and the metrics turn that into 0.
  expect(getRowTotals(DURATION_METRICS, toResult([day(0, 0)]))).toEqual([0, 0]);
  // Index 2 is the second day, after the header and 1 March: 180 seconds are 3 minutes and 90 are
  // 1.5.
  expect(buildBreakdownCsv(result, DURATION_ROWS).split("\r\n")[2]).toBe('"2025-03-02","3","1.5"');
});

test.each([
  [44, 45],
  [400, 540],
  [260_000, 518_400],
])("an axis for %i seconds ends at %i", (seconds, max) => {
  // The end lies above the value, on a readable duration: 540 seconds are 9 minutes and 518,400
  // are 6 days.
  expect(niceDurationAxisMax(seconds)).toBe(max);
});

test("waiting times are averaged per customer", () => {
  const day = (avg: number, count: number) => ({
    queued: count,
    entered_chat: { avg, count },
    left_queue: { avg: 0, count: 0 },
  });
  // (30 × 2 + 60 × 1) / 3 = 40. The day with an average of 99 has no customers and so no weight,
  // and nobody leaving the queue gives 0.
  expect(getRowTotals(WAITING_TIME_METRICS, toResult([day(30, 2), day(60, 1), day(99, 0)]))).toEqual([40, 0]);
});

test.each([
  ["the average of all responses, not of the dates", [10, 0, 40], 20],
  ["nothing measured", [0], undefined],
])("the legend and the breakdown of response times show %s", (_, seconds, average) => {
  const { metrics, rows } = describeResponseTime<ResponseTimeResult>("", "", "", (record) => record.response_time);
  // The first two dates have 2 responses and the third has 1. A date of 0 seconds counts as not
  // measured, so the first case is (10 × 2 + 40 × 1) / 3 = 20; with the zero included it would be
  // 12.
  const records = seconds.map((response_time, index) => ({ response_time, count: index === 2 ? 1 : 2 }));
  // Metrics and rows go in together to prove that the legend and the breakdown agree.
  expect(getRowTotals([...metrics, ...rows], toResult(records))).toEqual([average, average]);
});

test("first responses are filtered by who responded, in comparisons too", () => {
  const [current, compared] = buildFirstResponseTimeQueries(
    { ...WEEK, team: { value: ["1"], compareValue: ["2"] } },
    "UTC",
  );
  expect(current).toMatchObject({ include_stats: true, include_targets: true });
  // Stats and targets are asked for with the current period only.
  expect(compared).not.toHaveProperty("include_stats");
  expect(compared?.filters).not.toHaveProperty("groups");
  // The chosen team moves out of the plain groups filter into the condition on the first response,
  // and its id turns from text into a number.
  expect(compared?.filters.agent_response).toEqual({ groups: { values: [2] }, exist: true, first: true });
  // Without a team the condition is left out altogether, not sent empty.
  expect(buildFirstResponseTimeQueries(WEEK, "UTC")[0]?.filters).not.toHaveProperty("agent_response");
});

test("availability stays daily, reads in hours, and splits chats by status", () => {
  expect(buildAvailabilityQueries({ ...WEEK, distribution: "hourly" }, "UTC")[0].distribution).toBe("day");
  // The total differs from the sum of the records on purpose, to show which of the two is used.
  const hours = toResult([{ hours: 7.5 }], 210.08);
  const totals = getRowTotals(AVAILABILITY_ROWS, hours);
  // 210.08 hours are 12,604.8 minutes, rounded to 12,605, which reads as 210 hours and 5 minutes.
  expect(AVAILABILITY_ROWS.map((row, index) => formatFigure(totals[index], row))).toEqual(["210h 5m"]);
  // The export keeps decimal hours, although the row itself counts in seconds.
  expect(buildBreakdownCsv(hours, AVAILABILITY_ROWS)).toContain('"2025-03-01","7.5"');
  expect(getRowTotals(STATUS_METRICS, toResult([{ total: 10, continuous: 4 }]))).toEqual([6, 4]);
});

test("a month's campaign chats lead to that month, cut to the range", () => {
  const result = toResult([]);
  result.request = { ...result.request, distribution: "month" };
  // Changes the filters in place; they belong to this result alone, as the helper builds new ones
  // on each call.
  result.request.filters.groups = { values: [2] };
  const [fromCampaigns] = getEngagementMetrics("/campaigns?from=2025-01-01&to=2025-03-20&team=1&timezone=UTC");
  // The link is only a path, so URL needs a base. A missing link becomes an empty string, which
  // has no parameters and fails the comparison below.
  const link = new URL(fromCampaigns?.getLink?.("2025-03-01", result) ?? "", "https://example.com");
  // March would end on the 31st but is cut to the 20th, where the report's range ends. The
  // record's dates and team replace those in the original link, while the time zone is carried
  // over.
  expect(Object.fromEntries(link.searchParams)).toEqual({
    from: "2025-03-01",
    to: "2025-03-20",
    team: "2",
    timezone: "UTC",
  });
});

test("a keyword of spaces isn't sent", () => {
  expect(buildEngagementQueries({ ...WEEK, keyword: { value: "  " } }, "UTC")[0].filters).not.toHaveProperty("query");
});

test("a teammate without ratings has no score", () => {
  // Teammate b comes with a score of 0.5 despite having no ratings; it must not reach the ranking.
  // For a, the share is 3 / 4 = 0.75.
  const records = { a: { good: 3, bad: 1, total: 4, score: 0.3 }, b: { good: 0, bad: 0, total: 0, score: 0.5 } };
  expect(toRankingRows(records)).toEqual([
    { teammateId: "a", good: 3, bad: 1, wilson: 0.3, csat: 0.75 },
    { teammateId: "b", good: 0, bad: 0 },
  ]);
});

// Higher counts come first, and the tie at 2 is settled by name, as the input has sale before
// constructor. A tag with no chats is dropped even when it is selected.
test.each<[TagFilterValue | undefined, string[]]>([
  [undefined, ["refund", "constructor", "sale"]],
  [{ values: ["sale", "unused"], require_every_value: true }, ["sale"]],
  [{ exclude_values: ["refund"], require_every_value: false }, ["constructor", "sale"]],
])("the tag selection %j shows %j, and counts all chats", (value, shown) => {
  const tags = rankTags({ sale: 2, refund: 5, constructor: 2, unused: 0 }, value);
  expect(tags.map(({ tag }) => tag)).toEqual(shown);
  // An empty record must give 0 for each tag. The tag named constructor is the hard case, because
  // a plain lookup would find the function that every object inherits.
  expect(tags.map((tag) => toTagMetric(tag).getValue({}))).toEqual(shown.map(() => 0));
  const { filters } = buildTagsUsageQuery({ ...WEEK, tag: { value } }, "UTC");
  // The selection only narrows the list that is shown; sending it would change which chats are
  // counted.
  expect(filters).not.toHaveProperty("tags");
  expect(filters.properties).toEqual({ routing: { offline_message: { exists: false } } });
});

test("cases are asked for with a teammate's ids in both products, and for the period before", () => {
  // The capital letter checks that the email is matched regardless of case.
  const agents = [{ id: "a1", email: "Ann@example.com" }];
  const { periods } = buildTotalCasesQueries({ ...WEEK, agent: { value: ["ann@example.com", "bo"] } }, "UTC", agents);
  // The matching teammate's id is added after the chosen values, and "bo", which matches nobody,
  // stays as it is.
  expect(periods[1]?.filters).toMatchObject({
    from: expect.stringMatching(/^2025-03-01/),
    to: expect.stringMatching(/^2025-03-07/),
    agents: { values: ["ann@example.com", "bo", "a1"] },
  });
});

test.each([
  ["+00:00", "2026-03-03", "2026-03-03"],
  ["+09:00", "2026-03-03T00:00:00.000+09:00", "2026-03-03T23:59:59.999+09:00"],
])("the link to the tickets of a day at %s", (offset, createdDateFrom, createdDateTo) => {
  // A whole day in UTC shortens to plain dates, while any other offset here keeps its full
  // timestamps.
  const [from, to] = [`2026-03-03T00:00:00.000${offset}`, `2026-03-03T23:59:59.999${offset}`];
  const link = new URL(buildTicketListLink({ filters: { from, to, agents: { values: ["a1", "b2"] } } }), "https://x");
  expect(link.pathname).toBe("/inbox/tickets/all");
  expect(Object.fromEntries(link.searchParams)).toEqual({
    createdDateFrom,
    createdDateTo,
    assignment: '{"agent":{"ID":["a1","b2"]}}',
  });
});

const ANSWERS = [
  { label: "Yes", count: 3 },
  { label: "No", count: 1 },
];
/**
 * Holds the special cases: a header without answers, a field with an empty label, and a checkbox
 * field where one customer can give several answers. The three counts differ, so a wrong base
 * shows up in the results.
 */
const FORM: ChatFormResult = {
  form_id: "f",
  group_id: 0,
  created_at: null,
  count: 8,
  answered: 6,
  impressions: 10,
  fields: [
    { field_id: "intro", label: "Hello", type: "header", required: false, answers: [] },
    { field_id: "solved", label: "", type: "radio", required: true, answers: ANSWERS },
    { field_id: "liked", label: "Liked", type: "checkbox", required: false, answers: ANSWERS },
  ],
};

test("a form's fields have their own bases for shares and completion", () => {
  // The header is dropped and the empty label falls back to the field's id. The radio field has 3
  // + 1 = 4 responses: 3 / 4 is 75% and 4 of 8 filled-out forms are 50%. The checkbox field
  // divides by the 6 who answered, so 3 / 6 is 50%, and has no completion rate.
  expect(toFormCard(FORM).fields).toMatchObject([
    { label: "solved", responses: 4, completionRate: 50, answers: [{ share: 75 }, { share: 25 }] },
    { label: "Liked", multiSelect: true, completionRate: null, answers: [{ share: 50 }, {}] },
  ]);
  // With no filled-out forms the rate is null instead of a division by zero.
  expect(toFormCard({ ...FORM, count: 0 }).fields.map(({ completionRate }) => completionRate)).toEqual([null, null]);
});

test("the forms' summary compares with the period before, where that had displays", () => {
  const before = [{ ...FORM, count: 5 }];
  // Two forms give 16 responses on 20 displays, or 80%; before, it was 5 on 10, or 50%. That makes
  // differences of 11, 10 and 30 points.
  expect(summarizeForms([FORM, FORM], before).deltas).toEqual({ responses: 11, impressions: 10, completionRate: 30 });
  // Without earlier displays there is no rate to compare with, so the difference is null, not 0.
  expect(summarizeForms([FORM], []).deltas.completionRate).toBeNull();
});

test("a form's file has its heading and three rows for each field", () => {
  const heading = { formType: "post_chat", from: "A", to: "B", teamName: "Sales", createdOn: "–" } as const;
  // String joins a row's cells with commas, so an empty string stands for a blank row. "Filled
  // out" shows the count of 8, not the 6 answered, and each field takes a row of answers, one of
  // numbers and a blank one.
  expect(toFormCsvRows(toFormCard(FORM), heading).slice(0, 10).map(String)).toEqual([
    "Post-chat form",
    "Date range: A - B",
    "Filled out: 8",
    "Group: Sales",
    "Form created on: –",
    "",
    "",
    "solved,Yes,No",
    "Number of answers: 4,3,1",
    "",
  ]);
});
