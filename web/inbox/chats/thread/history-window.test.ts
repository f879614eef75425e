import { expect, test } from "vitest";
import { extendWindow, getRenderedThreads } from "./history-window";

const threads = [
  { id: "old", eventCount: 30 },
  { id: "empty", eventCount: 0 },
  { id: "new", eventCount: 500 },
];

test("starts at the newest events and grows back through the threads", () => {
  const first = extendWindow(threads, undefined, 200);
  expect(first).toEqual({ threadId: "new", hiddenCount: 300 });
  const second = extendWindow(threads, first, 310);
  expect(second).toEqual({ threadId: "old", hiddenCount: 20 });
  expect(extendWindow(threads, second, 200)).toEqual({ threadId: "old", hiddenCount: 0 });
});

test("stands still while events and threads are added at the end", () => {
  const start = extendWindow(threads, undefined, 200);
  expect(getRenderedThreads(["old", "empty", "new", "newer"], start)).toEqual([
    { id: "new", hiddenCount: 300 },
    { id: "newer", hiddenCount: 0 },
  ]);
});

test("has no start without threads, and draws everything without a start", () => {
  expect(extendWindow([], undefined, 200)).toBeUndefined();
  expect(getRenderedThreads(["a", "b"], undefined).map((thread) => thread.id)).toEqual(["a", "b"]);
});
