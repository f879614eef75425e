/*
 * Drives the push queue with fake timers and hand-run animation frames, so that each test decides
 * when time passes and when a frame happens. Pushes carry their number as the action, which lets
 * the tests check both order and completeness.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { stubPage } from "@/testing/page-stubs";
import type { SocketPush } from "../agent-chat/socket.types";
import { createPushQueue } from "./push-queue";

const push = (action: number): SocketPush => ({ type: "push", action: String(action), payload: {} });
const countTo = (count: number) => Array.from({ length: count }, (_, at) => String(at));

let frames: (() => void)[];
let handled: string[][];

/** Runs one animation frame and collects the pushes handled in it. */
function runFrame(): void {
  handled.push([]);
  // `splice(0)` empties the list before the callbacks run, so a frame requested by one of them
  // waits for the next call.
  for (const renderView of frames.splice(0)) renderView();
}

beforeEach(() => {
  vi.useFakeTimers();
  stubPage();
  frames = [];
  // The first list collects what is handled before any frame has run.
  handled = [[]];
  vi.stubGlobal("requestAnimationFrame", (renderView: () => void) => frames.push(renderView));
  vi.stubGlobal("cancelAnimationFrame", () => {});
});
afterEach(() => void vi.useRealTimers());

test("pushes are handled once a frame, in their order", () => {
  const queue = createPushQueue(({ action }) => handled.at(-1)?.push(action));
  for (let count = 0; count < 50; count++) queue.add(push(count));
  expect(handled).toEqual([[]]);
  runFrame();
  expect(handled[1]).toEqual(countTo(50));
});

test("a burst is spread over frames, so that none takes long", () => {
  const queue = createPushQueue(({ action }) => {
    handled.at(-1)?.push(action);
    // Makes each push cost 4 ms. After three, 12 ms have passed and the budget of 10 is spent, so
    // eight pushes split into 3, 3 and 2.
    vi.advanceTimersByTime(4);
  });
  for (let count = 0; count < 8; count++) queue.add(push(count));
  while (frames.length > 0) runFrame();
  expect(handled.map((actions) => actions.length)).toEqual([0, 3, 3, 2]);
  expect(handled.flat()).toEqual(countTo(8));
});

test("a flood is shown a few times a second, and single pushes at once again after it", () => {
  const updates: number[] = [];
  const queue = createPushQueue(({ action }) => updates.push(Number(action)));
  /** Pushes one every ten milliseconds; returns in how many frames some were handled. */
  function countUpdates(pushes: number): number {
    let count = 0;
    for (let at = 0; at < pushes; at++) {
      queue.add(push(at));
      vi.advanceTimersByTime(10);
      const before = updates.length;
      runFrame();
      if (updates.length > before) count++;
    }
    return count;
  }
  // Brings the queue into a flood: the first eleven pushes are handled at once, and the twelfth
  // has to wait.
  countUpdates(100);
  // A hundred pushes, ten milliseconds apart, last 1000 ms; one update every 200 ms makes five.
  expect(countUpdates(100)).toBe(5);
  vi.advanceTimersByTime(1000);
  runFrame();
  expect(updates).toHaveLength(200);
  for (let at = 0; at < 4; at++) expect(countUpdates(1)).toBe(1);
});

test("a hidden page, which gets no animation frames, handles them as well", () => {
  const queue = createPushQueue(({ action }) => handled.at(-1)?.push(action));
  queue.add(push(0));
  // No frame is run here, so only a timer can have handled the push.
  vi.advanceTimersByTime(1000);
  expect(handled).toEqual([["0"]]);
});
