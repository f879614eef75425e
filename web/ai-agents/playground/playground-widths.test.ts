/*
 * Checks the pane widths right at their limits, where a comparison that is off by one pixel would
 * show.
 */
import { expect, test } from "vitest";
import { coversChat, getScenariosViewSize } from "./playground-widths";

test("the details cover the chat when less than 320 pixels are left beside them", () => {
  // The panes and two gaps take 360 + 360 + 24 = 744. A layout of 1063 leaves the chat 319, one
  // too few, and 1064 leaves just enough.
  const panes = { scenarios: 360, details: 360, gap: 12 };
  expect(coversChat({ layout: 360 + 360 + 24 + 319, ...panes })).toBe(true);
  expect(coversChat({ layout: 360 + 360 + 24 + 320, ...panes })).toBe(false);
});

// The rows for large are the first and the last width of that size.
test.each([
  [767, "min"],
  [768, "medium"],
  [960, "large"],
  [1300, "large"],
  [1301, "max"],
])("beside %i pixels the scenarios are %s", (width, size) => {
  expect(getScenariosViewSize(width)).toBe(size);
});
