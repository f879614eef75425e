/*
 * Checks that getProgressValue truncates, clamps to 0 and 100, and gives 0 for errors, missing
 * values and NaN.
 */
import { expect, test } from "vitest";
import { getProgressValue } from "./get-progress-value";

test.each([
  ["error", 80, 0],
  ["normal", 55.9, 55],
  ["normal", -3, 0],
  ["success", 250, 100],
  ["normal", undefined, 0],
  ["normal", Number.NaN, 0],
] as const)("%s at %s shows %s", (status, value, shown) => {
  expect(getProgressValue(status, value)).toBe(shown);
});
