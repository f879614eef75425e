/*
 * Checks the choice of visible tabs with plain numbers, without a DOM. Each row gives a list width
 * and a selected index for the same four widths.
 */
import { expect, test } from "vitest";
import { computeTabOverflow } from "./compute-tab-overflow";

/**
 * The four widths and three gaps add up to 340 + 30 = 370. When that is too much, the menu and its
 * gap take 70 from the list width.
 */
const fold = (listWidth: number, selectedIndex: number, widths = [100, 100, 100, 40]) => {
  const { visible, solo, isSoloClipped } = computeTabOverflow({
    widths,
    gap: 10,
    triggerWidth: 60,
    listWidth,
    selectedIndex,
  });
  return { visible, solo, isSoloClipped };
};

// At 290 the room is 220: two tabs of 100 need 210, a third would need 320. At 150 the room is 80,
// so even the selected tab of 100 is cut off.
test.each([
  ["all fit exactly", 370, 0, { visible: [0, 1, 2, 3], solo: null, isSoloClipped: false }],
  [
    "the first that doesn't fit ends the search, though a later one would",
    290,
    0,
    { visible: [0, 1], solo: null, isSoloClipped: false },
  ],
  ["the selected one stays, in its place", 290, 2, { visible: [0, 2], solo: null, isSoloClipped: false }],
  ["only the selected one", 180, 3, { visible: [3], solo: 3, isSoloClipped: false }],
  ["the selected one, cut off", 150, 1, { visible: [1], solo: 1, isSoloClipped: true }],
  ["without a selected one, the first", 100, -1, { visible: [0], solo: 0, isSoloClipped: true }],
  ["nothing measured yet", 0, 0, { visible: [0, 1, 2, 3], solo: null, isSoloClipped: false }],
])("%s", (_, listWidth, selectedIndex, expected) => {
  expect(fold(listWidth, selectedIndex)).toEqual(expected);
});
