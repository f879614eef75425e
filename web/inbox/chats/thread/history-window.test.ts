/*
 * Checks how the start of the rendered history moves back, stays on its event and recovers when
 * that event is lost.
 */
import { expect, test } from "vitest";
import { countHiddenEvents, extendWindow } from "./history-window";

const createIds = (prefix: string, count: number) => Array.from({ length: count }, (_, index) => `${prefix}${index}`);

/**
 * The empty thread in the middle makes the extension pass through a thread that has nothing to
 * give.
 */
const threads = [
  { id: "old", eventIds: createIds("o", 30) },
  { id: "empty", eventIds: [] },
  { id: "new", eventIds: createIds("n", 500) },
];

test("starts at the newest events and grows back through the threads", () => {
  const first = extendWindow(threads, undefined, 200);
  expect(first).toEqual({ threadId: "new", eventId: "n300" });
  // The start n300 hides 300 events. Of the 310 requested, 10 remain for older threads; the empty
  // one takes none, so "old" starts at 30 - 10 = 20.
  const second = extendWindow(threads, first, 310);
  expect(second).toEqual({ threadId: "old", eventId: "o20" });
  // Only 20 events are left, so the start stops at the first.
  expect(extendWindow(threads, second, 200)).toEqual({ threadId: "old", eventId: "o0" });
});

test("stays on its event while newer and older ones arrive", () => {
  const start = { threadId: "new", eventId: "b" };
  expect(countHiddenEvents(["a", "b", "c"], start)).toBe(1);
  expect(countHiddenEvents([...createIds("older", 100), "a", "b", "c", "d"], start)).toBe(101);
});

test.each([
  ["its thread is gone", { threadId: "gone", eventId: "n3" }],
  ["its event is gone", { threadId: "old", eventId: "gone" }],
  ["its empty thread has been filled", { threadId: "new", eventId: undefined }],
])("starts over at the newest events when %s", (_, start) => {
  // Each lost start falls back to the end of "new": 500 - 10 = 490.
  expect(extendWindow(threads, start, 10)).toEqual({ threadId: "new", eventId: "n490" });
});

test("has no start without threads", () => {
  expect(extendWindow([], undefined, 200)).toBeUndefined();
});
