/*
 * Checks, with x and y as exclusive keys, that earlier choices keep their order whatever order the
 * list reports, and that exclusive keys stay alone.
 */
import { expect, test } from "vitest";
import { mergeSelection } from "./list-filter-value";

test.each([
  ["new ones follow", ["a", "b"], ["c", "b", "a"], ["a", "b", "c"]],
  ["the first can go", ["a", "b"], ["b"], ["b"]],
  ["an exclusive one stands alone", ["a", "b"], ["a", "b", "x"], ["x"]],
  ["another drops the exclusive one", ["x"], ["x", "a"], ["a"]],
  ["exclusive ones follow one another", ["x"], ["x", "y"], ["y"]],
  ["nothing", ["a"], [], []],
])("%s", (_, items, selected, expected) => {
  expect(mergeSelection(items, selected, ["x", "y"])).toEqual(expected);
});
