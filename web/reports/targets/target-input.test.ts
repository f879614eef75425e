import { expect, test } from "vitest";
import { formatTargetValue, parseTargetInput, sanitizeTargetInput } from "./target-input";

test("a typed target is a plain number that isn't negative", () => {
  expect([true, false].map((decimals) => sanitizeTargetInput("1a2.3.4", decimals))).toEqual(["12.34", "1234"]);
  expect(["", ".", "-1", "0", "2."].map(parseTargetInput)).toEqual([undefined, undefined, undefined, 0, 2]);
  expect([formatTargetValue(7.5, false), formatTargetValue(3.2649, true)]).toEqual(["8", "3.26"]);
});
