/*
 * Checks how the limits on a range disable days and drop presets, and how a period is described.
 * The days go through the calendar library's own matching, so the tests cover what the matchers do
 * and not just their shape.
 */
import { dateMatchModifiers } from "react-day-picker";
import { expect, test } from "vitest";
import { getDefaultRangePresets } from "./default-range-presets";
import { describePeriod } from "./describe-period";
import { getDisabledDays } from "./get-disabled-days";
import { getValidPresets } from "./get-valid-presets";

/**
 * Counts months from 1, unlike `Date`.
 */
const day = (month: number, date: number, hours = 0) => new Date(2026, month - 1, date, hours);
const findDisabled = (days: Date[], limits: Parameters<typeof getDisabledDays>[0]) =>
  days.filter((date) => dateMatchModifiers(date, getDisabledDays(limits))).map((date) => date.getDate());

test("a range counts at least the least number of days", () => {
  const days = [8, 9, 10, 11, 12].map((date) => day(3, date));
  expect(findDisabled(days, { firstDay: day(3, 10), minimumSelectableDays: 3 })).toEqual([9, 10, 11]);
  expect(findDisabled(days, { firstDay: day(3, 10), minimumSelectableDays: 2 })).toEqual([10]);
  expect(findDisabled(days, { firstDay: day(3, 10), minimumSelectableDays: 1 })).toEqual([]);
  // Without a first day there is nothing to measure from, so the minimum disables no day.
  expect(findDisabled(days, { minimumSelectableDays: 3 })).toEqual([]);
});

test("a range counts at most the greatest number of days", () => {
  const limits = { firstDay: day(3, 1), maximumSelectableDays: 31 };
  // The results are days of the month: January 29 and April 1, each one day too far.
  expect(findDisabled([day(1, 29), day(1, 30), day(3, 31), day(4, 1)], limits)).toEqual([29, 1]);
});

test("nothing can be chosen before the first day or after the last", () => {
  // Limits at noon show that whole days count: March 5 at midnight is earlier than the limit, yet
  // can be chosen.
  const limits = { minimumSelectableDate: day(3, 5, 12), lastDay: day(3, 9, 12) };
  expect(
    findDisabled(
      [4, 5, 9, 10].map((date) => day(3, date)),
      limits,
    ),
  ).toEqual([4, 10]);
});

// On June 17 the last 30 days and last month reach back before June 1, so the second case drops
// them. In the third, single days are too short for 2 and the longer periods exceed 7.
test.each([
  [{}, ["today", "yesterday", "last_7_days", "last_30_days", "last_month", "custom"]],
  [{ minimumSelectableDate: day(6, 1) }, ["today", "yesterday", "last_7_days", "custom"]],
  [{ minimumSelectableDays: 2, maximumSelectableDays: 7 }, ["last_7_days", "custom"]],
])("periods outside the limits %j are not offered", (limits, ids) => {
  const today = day(6, 17, 14);
  expect(getValidPresets(getDefaultRangePresets(today), { ...limits, lastDay: today }).map(({ id }) => id)).toEqual(
    ids,
  );
});

test.each([
  [8, "Jun 17, 6:00 AM – 2:00 PM"],
  [72, "Jun 14 – 17"],
])("a period of %s hours says what it covers", (hours, text) => {
  const to = day(6, 17, 14);
  const from = new Date(to.getTime() - hours * 3_600_000);
  // `Intl` can put special space characters into a range, so they are made plain before comparing.
  expect(describePeriod({ from, to }).replaceAll(/\s/g, " ")).toBe(text);
});
