import { expect, test } from "vitest";
import { getTourCursorPosition, PaddedElement } from "./tour-geometry";

test("a padded element is rounded up to whole pixels", () => {
  const element = { getBoundingClientRect: () => ({ left: 10.2, top: 20.7, width: 100.1, height: 50 }) } as Element;
  const box = new PaddedElement(element, 4).getBoundingClientRect();
  expect(box).toMatchObject({ left: 7, top: 17, width: 109, height: 58, right: 116, bottom: 75 });
  expect(() => new PaddedElement(element, -1)).toThrow("Padding must be a non-negative number");
});

test.each([
  ["left-start", { y: 10 }, 200, { width: 300, height: 100 }, { left: "258px", top: "20px" }],
  ["right", {}, 200, undefined, { left: "0px", top: "0px" }],
  ["top-end", { x: 100 }, 200, undefined, { left: "60.5px", top: "calc(100% - 42px)" }],
  ["bottom-start", { x: 100 }, 20, undefined, { left: "105px", top: "0px" }],
] as const)("the cursor at %s", (placement, point, width, floating, expected) => {
  expect(getTourCursorPosition(placement, point, 40, width, floating)).toEqual(expected);
});
