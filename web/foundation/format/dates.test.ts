import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { parseIsoString, toIsoString, toZoned } from "./date.convert";
import { dateLabel, dynamicDateLabel, longDateTimeParts } from "./date.dynamic-format";
import { formatDate } from "./date.format";
import { compactAge, daysSince, monthsSince } from "./date.relative";
import { formatRelativeTime } from "./relative-time";

const NOW = Date.parse("2026-03-09T15:05:00Z");
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

describe("reading dates", () => {
  it("drops an offset, but knows an instant", () => {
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

it.each([
  [30_000, "now", "less than a minute ago"],
  [MINUTE, "1m", "1 minute ago"],
  [5 * HOUR, "5h", "about 5 hours ago"],
  [47 * HOUR, "1d", "yesterday"],
  [48 * HOUR, "2d", "Mar 7, 2026"],
  [15 * 24 * HOUR, "2w", "Feb 22, 2026"],
])("tells how long %d ms are ago", (age, short, long) => {
  expect(formatRelativeTime(NOW - age, { short: true })).toBe(short);
  expect(formatRelativeTime(NOW - age)).toBe(long);
});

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

it("falls back to all fields when only the zone is given", () => {
  expect(formatDate(NOW, { timeZone: "UTC" })).toBe("3/9/2026, 3:05:00 PM UTC");
});
