/*
 * Checks the wording for a contact's age by fixing the clock, and in the second table the time
 * zone as well.
 */
import { afterEach, expect, it, vi } from "vitest";
import { formatPresentSince } from "./format-present-since";

// Runs after a failed expectation too, so a fixed clock can't leak into the next case.
afterEach(() => void vi.useRealTimers());

// Days are calendar days: 30 minutes across midnight read as yesterday, and so do 26 hours. Larger
// units round down, so 29 days are 4 weeks.
it.each([
  ["2026-03-09T23:40Z", "2026-03-09T23:59Z", "Since today"],
  ["2026-03-09T23:40Z", "2026-03-10T00:10Z", "Since yesterday"],
  ["2026-03-09T10:00Z", "2026-03-10T12:00Z", "Since yesterday"],
  ["2026-03-07T12:00Z", "2026-03-10T12:00Z", "Since 3 days"],
  ["2026-03-02T12:00Z", "2026-03-10T12:00Z", "Since 1 week"],
  ["2026-01-01T12:00Z", "2026-01-30T12:00Z", "Since 4 weeks"],
  ["2025-02-03T12:00Z", "2026-03-10T12:00Z", "Since 1 year"],
  ["2026-03-11T12:00Z", "2026-03-10T12:00Z", undefined],
  ["", "2026-03-10T12:00Z", undefined],
  ["never", "2026-03-10T12:00Z", undefined],
])("a contact created at '%s' reads at %s as %s", (created, now, text) => {
  vi.useFakeTimers({ now: new Date(now) });
  expect(formatPresentSince(created)).toBe(text);
});

// In Auckland both times fall on 29 December, 05:54 and 16:00, although the UTC date changes. In
// Los Angeles they are 19:00 on the 28th and 09:00 on the 29th, although the UTC date is the same.
it.each([
  ["Pacific/Auckland", "2026-12-28T16:54Z", "2026-12-29T03:00Z", "Since today"],
  ["America/Los_Angeles", "2026-12-29T03:00Z", "2026-12-29T17:00Z", "Since yesterday"],
])("counts the days of %s", (timeZone, created, now, text) => {
  vi.useFakeTimers({ now: new Date(now) });
  // Restoring the real timers doesn't undo this spy, so it is restored separately below.
  const zone = vi.spyOn(Temporal.Now, "timeZoneId").mockReturnValue(timeZone);
  expect(formatPresentSince(created)).toBe(text);
  zone.mockRestore();
});
