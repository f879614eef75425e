/*
 * Checks the limits that clampZoomPan puts on zoom and offset.
 */
import { expect, test } from "vitest";
import { clampZoomPan } from "./zoom-pan";

/**
 * At zoom 2 this is 800 by 400, so on the stage below it may move (800 - 500) / 2 = 150 and (400 -
 * 300) / 2 = 50 pixels.
 */
const image = { width: 400, height: 200 };
const stage = { width: 500, height: 300 };

test.each([
  ["a fitted picture doesn't move", { zoom: 1, x: 50, y: -50 }, { zoom: 1, x: 0, y: 0 }],
  ["nothing is smaller than fitted", { zoom: 0.2, x: 0, y: 0 }, { zoom: 1, x: 0, y: 0 }],
  ["nor larger than the greatest zoom", { zoom: 9, x: 0, y: 0 }, { zoom: 5, x: 0, y: 0 }],
  ["a zoomed one moves as far as its edge", { zoom: 2, x: 999, y: -999 }, { zoom: 2, x: 150, y: -50 }],
])("%s", (_, wanted, kept) => {
  expect(clampZoomPan(wanted, image, stage)).toEqual(kept);
});
