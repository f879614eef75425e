/*
 * Checks how a report's filters get from the URL to a usable state and back, and what is derived
 * from them: comparison ranges, labels, analytics and links to other reports. Cases are tables of
 * compact strings, which small helpers turn into dates and back. Tests that depend on today freeze
 * the clock or pass the day in, and real timers return after each test.
 */
import { afterEach, describe, expect, it, vi } from "vitest";
import type { DateRange } from "@/foundation/format/date-range";
import { buildReportLink, readReportLinkContext } from "../links/report-link";
import { formatDateRangeLabel } from "../report-dates";
import { resolveDateRangePreset } from "./date-range-presets";
import {
  alignFiltersToToday,
  deriveCompareRange,
  getCompareRange,
  getRange,
  rebaseRanges,
  shiftRange,
  toRangePatch,
} from "./date-ranges";
import { readFilterParams, toParamChanges, writeFilterParams } from "./filter-params";
import * as hooks from "./report-filters-hooks";
import { buildFiltersAppliedPayload } from "./use-track-filters-applied";

const day = (text: string) => Temporal.PlainDate.from(`2025-${text}`);
/**
 * Takes "05-10 05-16": five characters for the start, a space, and the rest for the end.
 */
const range = (text: string): DateRange => ({ from: day(text.slice(0, 5)), to: day(text.slice(6)) });
/**
 * Drops the year, so an expected string says nothing about it.
 */
const print = (dates?: DateRange) => dates && [dates.from, dates.to].map((date) => String(date).slice(5)).join(" ");
const params = (search: string) => new URLSearchParams(search);

afterEach(() => vi.useRealTimers());

describe("filters in the URL", () => {
  it.each([
    ["greeting_mode=any&greeting=5", { greeting: { value: { mode: "any", ids: ["5"] } } }],
    ["country_mode=exclude&country=DE", { country: { value: { mode: "exclude", codes: ["DE"] } } }],
    ["agent=a&agent=b&compare_agent=c", { agent: { value: ["a", "b"], compareValue: ["c"] } }],
    ["tag_mode=not_exists", { tag: { value: { exists: false } } }],
    ["tag_mode=all&tag=a&tag=b", { tag: { value: { values: ["a", "b"], require_every_value: true } } }],
    ["tag_mode=exclude&tag=a", { tag: { value: { exclude_values: ["a"], require_every_value: false } } }],
    ["distribution=hourly&ai_agent=x", { distribution: "hourly", aiAgent: { value: ["x"] } }],
    ["priority=0&priority=-10", { priority: { value: [0, -10] } }],
  ])("reads and writes %s", (search, filters) => {
    const read = readFilterParams(params(search));
    expect(read).toEqual(filters);
    // Compares the whole string, so the order counts as well: `distribution` before `ai_agent`, as
    // in `KINDS`, and a mode before its values.
    expect(String(writeFilterParams(params(""), read))).toBe(search);
  });

  // Incomplete or unknown input is dropped without an error, such as a mode without tags, a
  // comparison without a main value, or February 30.
  it.each([
    "greeting=5",
    "greeting=5&greeting_mode=all",
    "country=zz&country_mode=any",
    "compare_agent=a",
    "tag_mode=any",
    "from=2025-02-30&to=soon",
    "assignment=maybe&distribution=weekly",
  ])("ignores %s", (search) => expect(readFilterParams(params(search))).toEqual({}));

  it("leaves out an assignment beside whoever is named, also once the name goes", () => {
    const search = params("assignment=assigned&agent=a");
    expect(readFilterParams(search)).toEqual({ agent: { value: ["a"] } });
    // The patch names only the agent, but `toParamChanges` adds `assignment: undefined`, which
    // comes out as an empty array. In the next line the caller's own assignment is spread later
    // and wins.
    expect(toParamChanges({ agent: undefined })).toMatchObject({ agent: [], assignment: [] });
    expect(toParamChanges({ agent: undefined, assignment: { value: "assigned" } }).assignment).toEqual(["assigned"]);
  });

  it("removes only the parameters of the patch", () => {
    // Each kind of emptiness takes the companion parameter along: undefined removes
    // `compare_agent` too, and an empty tag list removes `tag_mode`.
    const patch = { agent: undefined, tag: { value: { values: [], require_every_value: false } } };
    const search = "from=2025-05-01&agent=a&compare_agent=b&tag=x&tag_mode=any&id=1";
    expect(String(writeFilterParams(params(search), patch))).toBe("from=2025-05-01&id=1");
  });

  // Total chats default to 7 days and teammate activity to 1. Of the five months in the third case
  // only the last 31 days remain. The 30 days of sales conversion would start on 09-02, but the
  // limit makes that 09-10. A reversed range is put in order.
  it.each([
    [hooks.useTotalChatsFilters, "", "09-25 10-01"],
    [hooks.useTeammateActivityFilters, "", "10-01 10-01"],
    [hooks.useTeammateActivityFilters, "from=2026-01-01&to=2026-05-31", "05-01 05-31"],
    [hooks.useSalesConversionFilters, "", "09-10 10-01"],
    [hooks.useTotalChatsFilters, "from=2026-09-20&to=2026-09-01", "09-01 09-20"],
  ])("fills in and limits the range (%#)", (useFilters, search, expected) => {
    vi.useFakeTimers({ now: new Date(2026, 9, 1, 12) });
    expect(print(getRange(useFilters.read(params(search))))).toBe(expected);
  });

  it.each([
    [hooks.useTotalChatsFilters, "Asia/Tokyo", "09-26 10-02"],
    [hooks.useTeammateActivityFilters, "Asia/Tokyo", "10-02 10-02"],
    [hooks.useTeammateActivityFilters, "America/Chicago", "10-01 10-01"],
  ])("ends the default range today in the report's time zone (%#)", (useFilters, timezone, expected) => {
    // At this instant it is 03:00 on October 2 in Tokyo, but 13:00 on October 1 in Chicago.
    vi.useFakeTimers({ now: new Date("2026-10-01T18:00Z") });
    expect(print(getRange(useFilters.read(params(`timezone=${timezone}`))))).toBe(expected);
  });

  it("describes the applied filters for analytics", () => {
    vi.stubGlobal("location", { pathname: "/app/reports/total-chats" });
    const search = "from=2025-05-01&compare_from=2025-04-01&distribution=daily&agent=a&compare_agent=b&keyword=k";
    // Both ends of the range count once, as "date", and the distribution doesn't count.
    expect(buildFiltersAppliedPayload(readFilterParams(params(search)), "total_chats", true)).toEqual({
      path: "/reports/total-chats",
      report_name: "total_chats",
      concurrent_filters_count: 6,
      filters_applied: ["date", "compare:date", "timezone", "agent", "compare:agent", "keyword"],
    });
  });
});

describe("date ranges", () => {
  // Seven days back is 05-03 to 05-09; a first day of 05-05 moves that on by 2 days, still whole.
  // Bounds of 4 days can't hold 7, so the end is cut to 05-08. Forward would end on 05-23, so it
  // moves back by 3.
  it.each([
    ["backward", {}, "05-03 05-09"],
    ["backward", { from: day("05-05") }, "05-05 05-11"],
    ["backward", range("05-05 05-08"), "05-05 05-08"],
    ["forward", { to: day("05-20") }, "05-14 05-20"],
  ] as const)("shifts %s within %o", (direction, bounds, expected) => {
    expect(print(shiftRange(range("05-10 05-16"), direction, bounds))).toBe(expected);
  });

  // In the first two cases the range ends tomorrow and moves back whole, and the comparison
  // follows only if it was the previous period. In the third, both ranges are cut off.
  it.each([
    ["05-10 05-16", "05-03 05-09", "05-09 05-15", "05-02 05-08"],
    ["05-10 05-16", "04-01 04-07", "05-09 05-15", "04-01 04-07"],
    ["05-01 05-31", "05-12 05-20", "05-01 05-15", "05-12 05-15"],
  ])("aligns %s compared with %s to 05-15", (own, compared, ...expected) => {
    const aligned = alignFiltersToToday(toRangePatch(range(own), range(compared)), day("05-15"));
    expect([print(getRange(aligned)), print(getCompareRange(aligned))]).toEqual(expected);
    // Checks identity, not equality: a second alignment must return the very same object.
    expect(alignFiltersToToday(aligned, day("05-15"))).toBe(aligned);
  });

  it("keeps a comparison with the previous period when the range or the zone changes", () => {
    const [own, previous] = [range("05-10 05-16"), range("05-03 05-09")];
    expect(print(deriveCompareRange(own, previous, range("06-02 06-03")))).toBe("05-31 06-01");
    const rebased = rebaseRanges(toRangePatch(own, previous), day("05-16"), day("05-17"));
    expect([print(getRange(rebased)), print(getCompareRange(rebased))]).toEqual(["05-11 05-17", "05-04 05-10"]);
    // This range doesn't end on the old today, so a new zone leaves it alone.
    expect(print(getRange(rebaseRanges(toRangePatch(own), day("05-20"), day("05-21"))))).toBe("05-10 05-16");
  });

  it.each([
    ["last_30_days", undefined, "05-02 05-31", "04-02 05-01"],
    ["custom", { from: "2025-05-10", to: "2025-05-11" }, "05-10 05-11", "05-08 05-09"],
    ["custom", { from: "2025-05-10" }, "05-25 05-31", "05-18 05-24"],
  ])("resolves the preset %s", (preset, custom, ...expected) => {
    // Relies on the order of the result's properties, range before comparison. A custom preset
    // without an end falls back to the last 7 days.
    expect(Object.values(resolveDateRangePreset(preset, custom, day("05-31"))).map(print)).toEqual(expected);
  });

  // The first end is already March 8 in UTC, yet the label keeps the date as written. Years appear
  // on request or when the two differ.
  it.each([
    ["2025-03-01", "2025-03-07T23:59:59.999-08:00", false, "1–7 Mar"],
    ["2025-03-01", "2025-03-07", true, "1–7 Mar 2025"],
    ["2025-02-28", "2025-03-06", false, "28 Feb–6 Mar"],
    ["2025-02-28", "2025-03-06", true, "28 Feb 2025 – 6 Mar 2025"],
    ["2024-12-28", "2025-01-03", false, "28 Dec 2024 – 3 Jan 2025"],
  ])("labels %s to %s", (from, to, alwaysDisplayYear, label) => {
    expect(formatDateRangeLabel(from, to, { alwaysDisplayYear })).toBe(label);
  });
});

describe("links between reports", () => {
  const WEEK = "from=2025-05-25&to=2025-05-31";
  // The overview takes a preset instead of dates: `last_7_days` if the range matches, otherwise
  // `custom`. Dates from the source's URL are written even where they equal the target's default
  // of 7 days.
  it.each([
    [`total-chats?${WEEK}&team=3&keyword=x`, "missed-chats", `?${WEEK}&team=3`],
    [`total-chats?${WEEK}&team=3`, "tickets/new-tickets", `?${WEEK}`],
    [`total-chats?${WEEK}&team=3&timezone=UTC`, "overview", "?timezone=UTC&range=last_7_days"],
    [
      "total-chats?from=2025-05-01&to=2025-05-02",
      "overview",
      "?range=custom&range_from=2025-05-01&range_to=2025-05-02",
    ],
    ["overview?range=last_7_days&currency=EUR", "ecommerce/all-sales", `?${WEEK}&currency=EUR`],
    ["ecommerce/all-sales?currency=EUR&timezone=Mars", "total-chats", ""],
  ])("from %s to %s", (source, target, expected) => {
    vi.useFakeTimers({ now: new Date("2025-05-31T12:00Z") });
    const [path, search = ""] = source.split("?");
    const context = readReportLinkContext(`/reports/${path}`, params(search));
    expect(buildReportLink(`/reports/${target}`, context)).toBe(`/reports/${target}${expected}`);
  });

  // The range 05-02 to 05-31 has 30 days, the default of sales conversion, so that link needs no
  // dates. The last 7 days need them there, but not for total chats.
  it.each([
    ["05-02 05-31", "ecommerce/all-sales", "?from=2025-05-02&to=2025-05-31"],
    ["05-02 05-31", "ecommerce/sales-conversion", ""],
    ["05-25 05-31", "ecommerce/sales-conversion", `?${WEEK}`],
    ["05-25 05-31", "total-chats", ""],
  ])(
    "figures of the default range %s link to %s with that range, unless it is the default there",
    (shown, target, expected) => {
      vi.useFakeTimers({ now: new Date("2025-05-31T12:00Z") });
      expect(buildReportLink(`/reports/${target}`, { shownRange: range(shown) })).toBe(`/reports/${target}${expected}`);
    },
  );
});
