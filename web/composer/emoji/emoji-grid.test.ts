/*
 * Checks row moves within a section, into its neighbour and around both ends.
 */
import { expect, test } from "vitest";
import { moveByRow } from "./emoji-grid";

test.each([
  [2, 1, 10],
  [13, 1, 24],
  [28, 1, 1],
  [6, -1, 28],
  [20, -1, 17],
] as const)("moves from %i by %i rows to %i, in sections of 19 and 10", (from, step, to) => {
  expect(moveByRow([19, 10], from, step)).toBe(to);
});
