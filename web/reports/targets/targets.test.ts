/*
 * Checks the pure functions behind a report's targets and statistics: scaling a daily target to a
 * bucket, choosing the best and worst points, and placing anomalies and trends on a chart's
 * records.
 */
import { expect, test } from "vitest";
import { computeBestWorst, resolveReportTarget } from "./report-target";
import { placeReportStats } from "./use-report-stats";

test.each([
  ["count", "day", 12],
  ["count", "month", 360],
  ["count", "day-hours", 0.5],
  ["seconds", "month", 12],
] as const)("a daily %s target of 12 over a %s chart is %d", (unit, distribution, value) => {
  // A month counts as 30 days, so 12 × 30 = 360, and an hour is 1/24 of a day, so 12 / 24 = 0.5.
  // An average in seconds stays at 12.
  expect(resolveReportTarget({ value: 12, operator: "gte" }, { unit, distribution })?.value).toBe(value);
});

test.each([
  ["gte", "b", "c"],
  ["lte", "c", "b"],
] as const)("under a %s target the best point is %s", (operator, best, worst) => {
  // The points b and d tie at 9, so expecting b also fixes that the first of equal points wins.
  const points = Object.entries({ a: 5, b: 9, c: 1, d: 9 }).map(([at, value]) => ({ at, value }));
  expect(computeBestWorst({ value: 5, operator }, points)).toMatchObject({ best: { at: best }, worst: { at: worst } });
});

test.each([
  ["2026-12-27", false],
  ["2025-12-28", true],
])("beside 28 Dec 2026, a point of %s needs its year: %s", (at, withYear) => {
  const points = ["2026-12-28", at].map((day) => ({ at: day, value: 1 }));
  expect(computeBestWorst(undefined, points).withYear).toBe(withYear);
});

test("anomalies and trends land on their series and records", () => {
  const [up, down] = [
    { rel_value: 40, direction: "positive" },
    { rel_value: 30, direction: "negative" },
  ] as const;
  // The key `gone` matches no record, so its entries must vanish, which leaves the first series
  // without a trend. In the second, NaN is dropped and c, listed before a, must come out after it.
  const stats = {
    anomalies: { good: { b: up, gone: up }, bad: { b: down } },
    trend: { good: { values: { gone: 1 } }, bad: { values: { c: 3, b: Number.NaN, a: 1 } } },
  };
  const placed = placeReportStats(
    [
      { stats, metricKey: "good" },
      { stats, metricKey: "bad" },
    ],
    ["a", "b", "c"],
  );
  expect(placed.anomalies).toHaveLength(2);
  expect([placed.findAnomaly("b"), placed.findAnomaly("b", 1), placed.findAnomaly("a")]).toEqual([up, down, undefined]);
  expect(placed.trends).toEqual({
    1: [
      { recordIndex: 0, seriesIndex: 1, value: 1 },
      { recordIndex: 2, seriesIndex: 1, value: 3 },
    ],
  });
});
