/*
 * Checks the anomalies and the trend of a single metric, `total`, with one bucket for each value.
 */
import { expect, test } from "vitest";
import { computeStatistics } from "./statistics";

const compute = (values: (number | undefined)[]) =>
  computeStatistics(values.map((value, index) => [`day ${index}`, { total: value }]));

// For the peak, the average is 15 and the deviation about 12.2: 45 is 30 away, more than 24.5, and
// 200% above.
test.each([
  ["a peak", [10, 10, 10, 10, 10, 10, 45], { "day 6": { rel_value: 200, direction: "positive" } }],
  ["a slump", [14, 14, 0, 14, 14, 14, 14], { "day 2": { rel_value: -100, direction: "negative" } }],
  ["a small step in a flat line", [100, 100, 100, 100, 100, 100, 110], {}],
  ["a day without a measurement", [14, 14, undefined, 14, 14, 14, 14], {}],
  ["nothing at all", [0, 0, 0, 0], {}],
])("anomalies of %s", (_, values, anomalies) => {
  expect(compute(values).anomalies.total).toEqual(anomalies);
});

test("the trend runs through gaps and stays above zero, and needs three values", () => {
  // The fitted line falls by 2 a day from 6, so day 4 would be -2 and is raised to 0.
  expect(Object.values(compute([6, undefined, 2, 0, undefined]).trend.total?.values ?? {})).toEqual([6, 4, 2, 0, 0]);
  expect(compute([1, 2])).toEqual({ anomalies: {}, trend: {} });
});
