/*
 * Tests the shared observer with real elements, recording the width that each callback receives.
 * Since sizes arrive asynchronously, expected calls are polled for, and the absence of a call is
 * checked after two frames.
 */
import { afterEach, expect, test, vi } from "vitest";
import { observeElementResize, sharedResizeObserver } from "./shared-resize-observer";

function addBox(width = 100) {
  const box = document.createElement("div");
  box.style.width = `${width}px`;
  document.body.append(box);
  return box;
}
const resize = (box: HTMLElement, width: number) => {
  box.style.width = `${width}px`;
};
const widths = (callback: ReturnType<typeof vi.fn>) => callback.mock.calls.map(([content]) => content.width);
afterEach(() => document.body.replaceChildren());

test("notifies every subscriber of an element's size, until it unsubscribes", async () => {
  const box = addBox();
  const [first, second] = [vi.fn(), vi.fn()];
  const stopFirst = sharedResizeObserver.observe(box, first);
  // Waiting matters here: if both subscribed before the first report, the first callback could get
  // one call in place of two.
  await expect.poll(() => widths(first)).toEqual([100]);
  const stopSecond = sharedResizeObserver.observe(box, second);
  await expect.poll(() => widths(second)).toEqual([100]);
  // The second subscription observes the box afresh, which reports 100 to the first subscriber
  // again.
  expect(widths(first)).toEqual([100, 100]);
  stopFirst();
  resize(box, 150);
  await expect.poll(() => widths(second)).toEqual([100, 150]);
  expect(widths(first)).toEqual([100, 100]);
  stopSecond();
  resize(box, 200);
  // Resize observers report after a frame's animation callbacks, so one frame would end the wait
  // too early.
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  expect(widths(second)).toEqual([100, 150]);
});

test("a subscription moves to another element", async () => {
  const [before, after] = [addBox(), addBox(300)];
  const callback = vi.fn();
  const stop = observeElementResize(null, before, callback);
  await expect.poll(() => widths(callback)).toEqual([100]);
  // Passing the previous unsubscribe function releases the old box before the new one is observed.
  const stopAgain = observeElementResize(stop, after, callback);
  await expect.poll(() => widths(callback)).toEqual([100, 300]);
  // This box has no subscriber left, so 120 must not show up among the widths.
  resize(before, 120);
  expect(observeElementResize(stopAgain, null, callback)).toBeUndefined();
  resize(after, 320);
  await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
  expect(widths(callback)).toEqual([100, 300]);
});
