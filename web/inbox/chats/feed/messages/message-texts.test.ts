/*
 * Checks two small text rules: the age label of a message and the test for a lone emoji.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getMessageTime } from "../footer/message-time";
import { isSoleEmoji } from "./is-sole-emoji";

/**
 * A fixed time keeps the labels exact. The last row leaves the hour open and checks only minute
 * 59.
 */
const NOW = Date.parse("2026-01-05T10:00:00Z");

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

test.each([
  [30_000, { isCurrentThread: true, isLastGroup: true }, "Now"],
  [30_000, { isCurrentThread: true, isLastGroup: false }, "1m"],
  [5 * 60_000, { isCurrentThread: true, isLastGroup: true }, "5m"],
  [30_000, { isCurrentThread: false, isLastGroup: true }, /^\d+:59\s[AP]M$/],
])("a message of %i ms ago, %o", (age, place, label) => {
  expect(getMessageTime(new Date(NOW - age).toISOString(), { now: NOW, ...place })).toMatch(label);
});

// "7" has the general emoji property in Unicode, so a broader pattern would let digits through.
// The family is several emoji joined into one grapheme.
test.each([
  ["👍", true],
  [" 👩‍👩‍👧 ", true],
  ["❤️", true],
  ["👍👍", false],
  ["ok 👍", false],
  ["7", false],
  ["", false],
])("%j is one emoji alone: %s", (text, expected) => {
  expect(isSoleEmoji(text)).toBe(expected);
});
