/*
 * Pins how the helpers round, format and validate ranges. Dates are built in local time, and the
 * offset is matched only by its form, so the tests hold in any time zone.
 */
import { expect, test } from "vitest";
import { isValidRangeClause, timeSpanToRange, toZonedRange } from "./date-filter-helpers";

test("a time span ends at the full minute", () => {
  // The 52.5 seconds are dropped first, and 8 hours before 14:37 is 6:37.
  expect(timeSpanToRange(8, "hours", new Date(2026, 2, 5, 14, 37, 52, 500))).toEqual({
    from: new Date(2026, 2, 5, 6, 37),
    to: new Date(2026, 2, 5, 14, 37),
  });
});

test("a range covers whole days, or the very hours", () => {
  const range = { from: new Date(2026, 2, 5, 14, 37), to: new Date(2026, 2, 6, 9) };
  const days = toZonedRange(range);
  expect(days.from).toMatch(/^2026-03-05T00:00:00\.000000[+-]\d\d:\d\d$/);
  expect(days.to).toMatch(/^2026-03-06T23:59:59\.999000[+-]\d\d:\d\d$/);
  expect(toZonedRange(range, true).from).toMatch(/^2026-03-05T14:37:00\.000000/);
  // An open end stays open instead of being filled in.
  expect(toZonedRange({ from: range.from }).to).toBeUndefined();
});

const [earlier, later] = ["2026-03-05T00:00:00Z", "2026-03-06T00:00:00Z"];
// Besides the one valid range: equal ends, reversed ends, an unreadable date, a missing end, no
// range, and another operator.
test.each([
  ["range", { from: earlier, to: later }, true],
  ["range", { from: earlier, to: earlier }, false],
  ["range", { from: later, to: earlier }, false],
  ["range", { from: earlier, to: "soon" }, false],
  ["range", { from: earlier }, false],
  ["range", undefined, false],
  ["is", { from: earlier, to: later }, false],
])("%s %j", (operator, range, isValid) => {
  expect(isValidRangeClause({ operator, range })).toBe(isValid);
});
