/*
 * Runs `findNeighbours` on short strings in which each letter is an entity id, comparing the list
 * now with the one at opening.
 */
import { expect, test } from "vitest";
import { findNeighbours } from "./use-neighbours";

// In "cab" opened from "abc", nothing followed c, so b stays the previous one and the next is a,
// which c now stands above.
test.each([
  ["in an unchanged list", "abcd", "b", "abcd", ["a", "c"]],
  ["answered, and so moved to the top", "cabd", "c", "abcd", ["b", "d"]],
  ["below others that came meanwhile", "nabc", "a", "abc", ["n", "b"]],
  ["closed, and so gone", "acd", "b", "abcd", ["a", "c"]],
  ["whose next one is gone", "abd", "b", "abcd", ["a", "d"]],
  ["the last one, before more were loaded", "cabde", "c", "abc", ["b", "d"]],
  ["the last one", "abc", "c", "abc", ["b", null]],
  ["the last one, answered, and so moved to the top", "cab", "c", "abc", ["b", "a"]],
  ["the last one, closed, and so gone", "ab", "c", "abc", ["b", null]],
  ["of another list", "ab", "x", "ab", [null, null]],
])("the neighbours of an entity %s", (_, now, entity, atOpening, [prev, next]) => {
  expect(findNeighbours([...now], entity, [...atOpening])).toEqual({ prev, next });
});
