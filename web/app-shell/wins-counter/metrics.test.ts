/*
 * Checks which metric getMetricOrder puts first for an intent, a store connection and a persisted
 * metric.
 */
import { expect, test } from "vitest";
import { getMetricOrder } from "./metrics";

test.each([
  [{ intent: "sales", isStoreConnected: true }, "revenue"],
  [{ intent: "sales", isStoreConnected: false }, "leads"],
  [{ intent: "leads", isStoreConnected: true }, "leads"],
  [{ intent: "support", isStoreConnected: true }, "clients"],
  [{ isStoreConnected: true }, "revenue"],
  [{ intent: "leads", isStoreConnected: true, persisted: "campaigns" }, "campaigns"],
] as const)("with %o, %s comes first", (facts, first) => {
  const order = getMetricOrder({ persisted: undefined, ...facts });
  expect(order[0]).toBe(first);
  // Sorting takes the order out of the comparison, so this fails if a metric is missing or comes
  // twice.
  expect(order.toSorted()).toEqual(["campaigns", "clients", "leads", "revenue"]);
});
