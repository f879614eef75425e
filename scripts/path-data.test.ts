/*
 * Checks path data as exact text, so the expected strings also fix how numbers are written and
 * separated.
 */
import { expect, test } from "vitest";
import { readLines, readShapes } from "./path-data.mjs";

test.each([
  ["moves that start where the line before began", "m1 1 2 2zm1 0h1", {}, ["M1 1l2 2z", "M2 1h1"]],
  ["arcs whose flags stand without a space", "M0 0a2 2 0 011-1.5", {}, ["M0 0a2 2 0 0 1 1-1.5"]],
  ["another size and place", "M10 10H4l2 2", { scale: 0.5, offset: 2 }, ["M7 7H4l1 1"]],
])("reads %s", (_, data, placement, lines) => {
  expect(readLines(data, placement)).toEqual(lines);
});

// The line has no `y1`, which counts as 0: hence `M1 0`. Shapes keep their order in the file.
test("turns every shape into a path", () => {
  const svg = '<rect x="1" y="2" width="6" height="4"/><line x1="1" x2="3" y2="2"/><path d="M0 0h1"/>';
  expect(readShapes(svg)).toEqual(["M1 2h6v4h-6z", "M1 0L3 2", "M0 0h1"]);
});
