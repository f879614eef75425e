/*
 * Checks the calculations behind the teammates reports with fixed inputs: staff queries,
 * performance figures, activity days and both CSV files. The performance tests share one result
 * built from a current and a compared period. The activity tests share the days listed from one
 * request, which spans a clock change, so day lengths and UTC offsets matter to the expected
 * numbers.
 */
import { describe, expect, test } from "vitest";
import type { ActivitySegment, TeammatePerformanceResult } from "@/services/reports/teammate-reports.get";
import { buildActivityCsv, getTeammateActivity, listActivityDays, placeSpan } from "./activity/activity-days";
import {
  buildPerformanceCsv,
  buildTeammatePerformance,
  hasValue,
  type ListedTeammate,
  type TeammatePerformanceRow,
} from "./performance/performance-figures";
import { buildStaffQueries } from "./staff-queries";

const HOUR = 3600;
/**
 * The offsets differ because Warsaw moves to summer time on the second day, which makes that day
 * 23 hours long.
 */
const request = {
  distribution: "day",
  timezone: "Europe/Warsaw",
  filters: { from: "2025-03-29T00:00:00+01:00", to: "2025-03-30T23:59:59+02:00" },
} as const;

test("a comparison needs both bounds, keeps the teammates and teams, and stays daily", () => {
  const day = (text: string) => Temporal.PlainDate.from(text);
  const state = {
    from: { value: day("2025-01-01"), compareValue: day("2024-01-01") },
    to: { value: day("2025-06-30"), compareValue: day("2024-06-30") },
    agent: { value: ["ann"], compareValue: ["bob"] },
    team: { value: ["2"] },
    keyword: { value: "refund" },
  };
  // Both periods keep ann, although the state holds bob as a comparison agent. The team id arrives
  // as text and leaves as a number, and the keyword is dropped.
  const expectQuery = (year: number) => ({
    distribution: "day",
    timezone: "UTC",
    filters: {
      from: expect.stringContaining(`${year}-01-01T00:00`),
      to: expect.stringContaining(`${year}-06-30T23:59`),
      agents: { values: ["ann"] },
      groups: { values: [2] },
    },
  });
  expect(buildStaffQueries(state, "UTC")).toEqual([expectQuery(2025), expectQuery(2024)]);
  // A comparison `from` without its `to` adds no second query.
  expect(buildStaffQueries({ ...state, to: { value: state.to.value } }, "UTC")).toHaveLength(1);
});

describe("performance", () => {
  const teammates: ListedTeammate[] = [
    { id: "ann", name: '=Ann "A"', teammateType: "person" },
    { id: "bob", name: "Bob", teammateType: "person" },
  ];
  // The first result is the current period, the second the one it is compared with. Bob has
  // records in neither, yet still gets a row.
  const results: TeammatePerformanceResult[] = [
    {
      request,
      records: { ann: { chats_count: 10, chats_rated_bad: 2, logged_in_time: 4 * HOUR, accepting_chats_time: 99.6 } },
      summary: { chats_count: 40 },
    },
    { request, records: { ann: { chats_count: 5, chats_rated_good: 1 } }, summary: { chats_count: 10 } },
  ];
  const performance = buildTeammatePerformance(results, teammates);
  const [ann, bob] = (performance?.teammatesBreakdown ?? []) as [TeammatePerformanceRow, TeammatePerformanceRow];

  test("each share is taken within its own period", () => {
    // 10 of 40 chats is 25% and 5 of 10 was 50%, so the difference is -25 percentage points.
    expect(ann.percentageOfAllChats).toMatchObject({ value: 0.25, differenceValue: -25 });
    expect(ann.allChats.differenceValue).toBe(5);
    // 10 chats in 4 logged-in hours give 2.5. The compared period has no logged-in time, hence no
    // difference.
    expect(ann.chatsPerHour).toMatchObject({ value: 2.5, differenceValue: undefined });
    // The total is rounded from 99.6 to 100, while the CSV row keeps 99.6.
    expect(performance?.totalAcceptingChatsTime).toEqual({ base: 100, compared: 0 });
  });

  test("only bad ratings are 0%, whereas no ratings and no chats are no value", () => {
    expect(hasValue("chatSatisfaction", ann.chatSatisfaction)).toBe(true);
    expect(hasValue("chatSatisfaction", bob.chatSatisfaction)).toBe(false);
    expect(hasValue("allChats", bob.allChats)).toBe(false);
  });

  test("the CSV file has line feeds, and no formulas", () => {
    // The leading = gets an apostrophe, so that a spreadsheet reads the name as text, and inner
    // quotes are doubled. The share of 0.25 is written as 25.
    expect(buildPerformanceCsv([ann]).split("\n")).toEqual([
      expect.stringMatching(/^"Teammate","Teammate ID","Total Chats".*"$/),
      `"'=Ann ""A""","ann","10","25","0","","","","2.5","99.6","","14400"`,
    ]);
  });
});

describe("activity", () => {
  const days = listActivityDays(request);
  const segment = (type: string, from: string, to: string) =>
    ({ type, start_instant: `2025-03-${from}:00Z`, end_instant: `2025-03-${to}:00Z` }) as ActivitySegment;

  test("a night shift counts once, split at the report's midnight, also when the clocks change", () => {
    // Local midnight falls at 23:00Z on the 29th and at 22:00Z on the 30th, so the shift gives 2
    // hours, then 23. The part after the report's last day is dropped.
    const activity = getTeammateActivity([segment("online", "29T21:00", "31T06:00")], days);
    expect(Object.values(activity.breakdown).map((day) => day.totalSecondsAcceptingChats)).toEqual([
      2 * HOUR,
      23 * HOUR,
    ]);
    expect(activity.totalSecondsAcceptingChats).toBe(25 * HOUR);
  });

  test("touching segments merge only when they are of one type", () => {
    // The segments are given out of order. The two online ones still join into a single hour, and
    // the away one that touches them stays separate.
    const { breakdown } = getTeammateActivity(
      [
        segment("online", "29T10:30", "29T11:00"),
        segment("away", "29T11:00", "29T11:10"),
        segment("online", "29T10:00", "29T10:30"),
      ],
      days,
    );
    expect(breakdown["2025-03-29"]).toMatchObject({
      activity: [{ type: "online" }, { type: "away" }],
      totalSecondsAcceptingChats: HOUR,
      totalSecondsNotAcceptingChats: 600,
    });
  });

  test("a span is clipped to the timeline", () => {
    // The start moves from -50 to 0, and 100 of 300 is 33.3333%.
    expect(placeSpan({ start: -50, end: 100 }, { start: 0, end: 300 })).toEqual({ left: "0.0000%", width: "33.3333%" });
  });

  test("the CSV file has a line for each teammate and day", () => {
    const rows = [
      { id: "a", name: "Ann", ...getTeammateActivity([segment("away", "30T10:00", "30T11:05")], days) },
      { id: "b", name: "Bob", ...getTeammateActivity([], days) },
    ];
    // Bob has no segments but still gets a zero line for each day. Quotes are removed before
    // comparing, so quoting isn't checked here.
    expect(buildActivityCsv(rows, days).replaceAll('"', "").split("\r\n")).toEqual([
      "Name,Teammate ID,Date,Accepting chats,Not accepting chats",
      "Ann,a,2025-03-29,00:00:00,00:00:00",
      "Ann,a,2025-03-30,00:00:00,01:05:00",
      "Bob,b,2025-03-29,00:00:00,00:00:00",
      "Bob,b,2025-03-30,00:00:00,00:00:00",
    ]);
  });
});
