/*
 * Checks which month a range is first seen from, and that bounds count as whole days.
 */
import { expect, test } from "vitest";
import { initialVisibleMonth } from "./initial-visible-month";
import { isWithinBounds } from "./is-within-bounds";

const day = (month: number, date: number, hours = 0) => new Date(2026, month - 1, date, hours);

// The last allowed month is June: with two months and no range, May comes first so that June
// closes the view.
test.each([
  ["a range over two months", day(3, 28), day(4, 2), 2, 3],
  ["a range within one month", day(4, 2), day(4, 20), 2, 4],
  ["a range in the last allowed month", day(6, 2), day(6, 20), 2, 5],
  ["no range", undefined, undefined, 2, 5],
  ["one month and no range", undefined, undefined, 1, 6],
  ["one month and a range", day(3, 28), day(4, 2), 1, 4],
])("%s is seen from the right month on", (_, start, end, numberOfMonths, month) => {
  expect(initialVisibleMonth(start, end, day(6, 15), numberOfMonths).getMonth() + 1).toBe(month);
});

// The bounds are at noon, so midnight on 1 March and 23:00 on 10 March pass only because they
// share the bounds' days.
test.each([
  [day(3, 1), true],
  [day(2, 28, 23), false],
  [day(3, 10, 23), true],
  [day(3, 11), false],
])("%s", (date, isWithin) => {
  expect(isWithinBounds(date, { from: day(3, 1, 12), to: day(3, 10, 12) })).toBe(isWithin);
  expect(isWithinBounds(date, {})).toBe(true);
});
