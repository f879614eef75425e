/*
 * Checks that typed targets are read alike with a comma or a point as the decimal sign, and that
 * they are rounded where decimals aren't allowed.
 */
import { expect, test } from "vitest";
import { formatTargetValue, parseTargetInput, sanitizeTargetInput } from "./target-input";

test.each([
  ["", undefined],
  [".", undefined],
  ["1.2.3", undefined],
  ["-0", 0],
  ["2.", 2],
  ["7.5%", 7.5],
  ["7,5", 7.5],
  ["$399,50", 399.5],
  ["1,500", 1500],
  ["1,500.25", 1500.25],
  ["1.500,25", 1500.25],
  ["1.500", 1500],
  ["0.125", 0.125],
])("the target %j is read as %s", (text, value) => {
  // Sanitizing drops the minus of "-0", which matters here because `toBe` tells 0 from -0.
  expect(parseTargetInput(sanitizeTargetInput(text), true)).toBe(value);
});

test("a target without decimals is rounded", () => {
  expect(["7,4", "7.5", "1,500", "1.500"].map((text) => parseTargetInput(text, false))).toEqual([7, 8, 1500, 1500]);
  expect([formatTargetValue(7.5, false), formatTargetValue(3.2649, true)]).toEqual(["8", "3.26"]);
});
