/*
 * Checks initials for spacing, symbols, emoji, accents and counts.
 */
import { expect, test } from "vitest";
import { getInitials } from "./get-initials";

// With at most 3, the initials A, B, G, D keep the first and the last two: "AGD".
test.each([
  ["  alpha   beta ", 2, "AB"],
  ["  alpha   beta ", 1, "A"],
  ["alpha beta gamma", 2, "AG"],
  ["alpha beta gamma delta", 3, "AGD"],
  ["(Ann) 24/7 Support", 2, "AS"],
  ["👩‍🚀 crew", 2, "👩‍🚀C"],
  ["e\u0301lan", 1, "E\u0301"],
  ["+7", 1, "+7"],
  ["42", 2, "4"],
  ["...", 2, ""],
  ["alpha", 0, ""],
])("%j with at most %d", (name, count, initials) => {
  expect(getInitials(name, count)).toBe(initials);
});
