/*
 * Pins the 31-day cut-off: 1 February is 31 days after 1 January and stays whole, one day more
 * leaves 3 January to 2 February.
 */
import { expect, test } from "vitest";
import { buildHeatMapQuery } from "./heat-map-query";

test.each([
  ["2025-02-01", "2025-01-01"],
  ["2025-02-02", "2025-01-03"],
])("the heat map of 2025-01-01 to %s begins on %s", (last, first) => {
  const state = {
    from: { value: Temporal.PlainDate.from("2025-01-01") },
    to: { value: Temporal.PlainDate.from(last) },
  };
  expect(buildHeatMapQuery(state, "UTC").filters.from.slice(0, 10)).toBe(first);
});
