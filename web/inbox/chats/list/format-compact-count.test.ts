/*
 * Checks the unit boundaries: 99.99 is cut to 99.9, whereas 999.6 rounds up to 1k.
 */
import { expect, test } from "vitest";
import { formatCompactCount } from "./format-compact-count";

test.each([
  [99.99, "99.9"],
  [999.6, "1k"],
  [1240, "1.2k"],
  [99_960, "100k"],
  [999_999, "1M"],
  [2_500_000_000, "2.5B"],
])("%d reads %s", (count, text) => expect(formatCompactCount(count)).toBe(text));
