/*
 * Checks the date functions against a clock that stands still at `NOW`, so that ages and "today"
 * come out the same on every run. Tests that need another day move the clock themselves. Many
 * cases sit right at a limit where the wording changes.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { parseIsoString, toIsoString, toZoned } from "./date.convert";
import { dateLabel, dynamicDateLabel, longDateTimeParts } from "./date.dynamic-format";
import { formatDate } from "./date.format";
import { compactAge, daysSince, monthsSince } from "./date.relative";
import { defaultDateRanges, formatDateRange, formatRangeComparison } from "./date-range";
import { endOfDayClamped, startOfDayClamped } from "./day-bounds-clamped";
import { formatHourRange } from "./format-hour-range";
import { formatLastActivityDate } from "./format-last-activity-date";
import { normalizeToDate } from "./normalize-to-date";
import { formatRelativeTime } from "./relative-time";

/**
 * A Monday, 16:05 in Berlin, where summer time has not begun yet.
 */
const NOW = Date.parse("2026-03-09T15:05:00Z");
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

// Sets the clock anew for each test, so a `setSystemTime` in one doesn't reach the next.
beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

describe("reading dates", () => {
  // The offset is dropped without converting: 10:00+05:00 stays 10:00 and doesn't become 05:00.
  it("drops an offset, but recognizes an instant", () => {
    expect(String(parseIsoString("2026-03-09T10:00:00+05:00"))).toBe("2026-03-09T10:00:00");
    expect(String(parseIsoString("2026-03-09T10:00:00Z"))).toBe("2026-03-09T10:00:00Z");
  });

  it("keeps the zone of a zoned value", () => {
    const berlin = toZoned(NOW, "Europe/Berlin");
    expect(toZoned(berlin, "America/New_York").timeZoneId).toBe("Europe/Berlin");
    expect(toIsoString(berlin)).toBe("2026-03-09T16:05:00.000+01:00");
  });

  it("says which text it can't read", () => {
    expect(() => toZoned("soon")).toThrow("Invalid date string format: soon");
  });
});

// In UTC, 39 hours ago is 00:05 on 8 March and so "yesterday", while 40 hours ago is 23:05 on 7
// March and shows its date. The short form counts 24-hour days and says "1d" for both.
it.each([
  [30_000, "now", "less than a minute ago"],
  [MINUTE, "1m", "1 minute ago"],
  [5 * HOUR, "5h", "about 5 hours ago"],
  [39 * HOUR, "1d", "yesterday"],
  [40 * HOUR, "1d", "Mar 7, 2026"],
  [48 * HOUR, "2d", "Mar 7, 2026"],
  [15 * 24 * HOUR, "2w", "Feb 22, 2026"],
])("formats a time %d ms ago", (age, short, long) => {
  expect(formatRelativeTime(NOW - age, { short: true })).toBe(short);
  expect(formatRelativeTime(NOW - age)).toBe(long);
});

// From 31 January to 28 February no month is complete, though 28 days have passed. Ages are cut,
// not rounded: 3599 seconds are 59 minutes.
it("counts days and months by the calendar", () => {
  vi.setSystemTime(Date.parse("2026-02-28T12:00:00Z"));
  expect([monthsSince("2026-01-31"), daysSince("2026-01-31")]).toEqual([0, 28]);
  expect([compactAge(Date.now() - 59_000), compactAge(Date.now() - 3_599_000)]).toEqual(["59s", "59min"]);
});

it("leaves the current year out of labels", () => {
  expect(dateLabel("2026-01-02")).toBe("Jan 2");
  expect(dateLabel("2025-01-02")).toBe("Jan 2, 2025");
  expect(dynamicDateLabel(NOW - 10_000)).toBe("Now");
  expect(dynamicDateLabel(NOW - 3 * HOUR)).toBe("3h");
  expect(longDateTimeParts("2026-03-09T15:05").dateStr).toBe("Monday, March 9 2026");
});

// A zone isn't a field to show, so the default fields apply.
it("falls back to all fields when only the zone is given", () => {
  expect(formatDate(NOW, { timeZone: "UTC" })).toBe("3/9/2026, 3:05:00 PM UTC");
});

// 1 March is past and keeps its own bounds; 20 March lies ahead of the clock and gives the end of
// 9 March.
it("returns the bounds of a day, and those of today for a future day", () => {
  expect(startOfDayClamped("2026-03-01", "Europe/Berlin")).toBe("2026-03-01T00:00:00.000+01:00");
  expect(endOfDayClamped("2026-03-20", "Europe/Berlin")).toBe("2026-03-09T23:59:59.999+01:00");
});

// One case for each form: the same month, two months of one year, and two years.
it.each([
  ["2026-03-03", "2026-03-09", "3–9 Mar"],
  ["2026-02-28", "2026-03-06", "28 Feb–6 Mar"],
  ["2025-12-28", "2026-01-03", "28 Dec 2025–3 Jan 2026"],
])("shows the range from %s to %s as %s", (from, to, text) => {
  expect(formatDateRange({ from: Temporal.PlainDate.from(from), to: Temporal.PlainDate.from(to) })).toBe(text);
});

it("compares the last seven days with those before", () => {
  const { current, previous } = defaultDateRanges();
  expect(formatRangeComparison(current, previous)).toBe("3–9 Mar vs 24 Feb–2 Mar");
});

// 25 hours ago is one calendar day back. The negative age lies two minutes in the future, which
// has no label.
it.each([
  [30_000, "30s ago", "just now"],
  [5 * MINUTE, "5m ago", "5 min ago"],
  [3 * HOUR, "3h ago", "3 h ago"],
  [25 * HOUR, "1d ago", "yesterday"],
  [15 * 24 * HOUR, "2w ago", "2 weeks ago"],
  [40 * 24 * HOUR, "1mo ago", "1 month ago"],
  [800 * 24 * HOUR, "2y ago", "2 years ago"],
  [-2 * MINUTE, null, null],
])("formats an activity %d ms ago", (age, short, full) => {
  expect(formatLastActivityDate(NOW - age, { shorten: true })).toBe(short);
  expect(formatLastActivityDate(NOW - age)).toBe(full);
});

// 30 days make four whole weeks, yet from 1 to 31 March no month is complete; "0 months ago" must
// not appear.
it("stays with weeks while the calendar month is the same", () => {
  vi.setSystemTime(Date.parse("2026-03-31T12:00:00Z"));
  expect(formatLastActivityDate("2026-03-01T12:00")).toBe("4 weeks ago");
});

// 9:30 plus an hour is 10:30, cut to 10:00. 23:30 wraps past midnight to 0:30, cut to 0:00.
it("runs an hour range to the next full hour", () => {
  expect([formatHourRange("09:30"), formatHourRange("23:30")]).toEqual(["9:30 AM - 10:00 AM", "11:30 PM - 12:00 AM"]);
});

// On 29 March 2026 clocks in Berlin go from 2:00 straight to 3:00, so 2:00 doesn't exist there.
it("keeps an hour range on the day the clocks skip that hour", () => {
  vi.setSystemTime("2026-03-29T12:00:00Z");
  const timeZone = vi.spyOn(Temporal.Now, "timeZoneId").mockReturnValue("Europe/Berlin");
  const range = formatHourRange("02:00");
  // Restored before the expectation, so that a failure doesn't leave the zone mocked for later
  // tests.
  timeZone.mockRestore();
  expect(range).toBe("2:00 AM - 3:00 AM");
});

// 2024 is a leap year, so its February ends on the 29th. A full date passes unchanged.
it("takes the last day of a year or month", () => {
  expect(["2025", "2024-02", "2024-02-03"].map(normalizeToDate)).toEqual(["2025-12-31", "2024-02-29", "2024-02-03"]);
  expect(() => normalizeToDate("2024/02")).toThrow("normalizeToDate: Invalid to date format: 2024/02");
});
