/*
 * Checks how stored card orders merge and how visible cards are reordered, with each letter of a
 * string standing for a card id.
 */
import { expect, test } from "vitest";
import { mergeCardOrder, reorderVisibleCards } from "./card-order";

test.each([
  { stored: "", given: "abc", order: "abc" },
  { stored: "cxa", given: "ac", order: "cxa" },
  { stored: "cxa", given: "abc", order: "cab" },
  { stored: "cb", given: "abcde", order: "acdeb" },
])("the cards $given join the stored order $stored as $order", ({ stored, given, order }) => {
  expect(mergeCardOrder([...stored], [...given]).join("")).toBe(order);
});

test("dragging leaves hidden cards in their places", () => {
  // `x` and `y` are hidden, so only `a` and `b` trade places.
  expect(reorderVisibleCards([..."axby"], [..."ba"]).join("")).toBe("bxay");
});
