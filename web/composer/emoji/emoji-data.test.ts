/*
 * Pins the ranking of the search: the expected emoji must come first.
 */
import { expect, test } from "vitest";
import { searchEmoji } from "./emoji-data";

test.each([
  ["smile", "😄"],
  ["wave", "👋"],
  ["rain", "⛈️"],
  ["ring", "💍"],
])('"%s" finds %s first', (query, emoji) => {
  expect(searchEmoji(query)[0]?.emoji).toBe(emoji);
});
