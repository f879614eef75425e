/*
 * Runs the shared ticker on fake time and a fake document, whose visibility the test switches by
 * hand, and compares how often two subscribers have been called.
 */
import { afterEach, expect, test, vi } from "vitest";
import { globalTicker } from "./use-global-timer";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("the ticker calls each interval in whole seconds, and runs only for subscribers of a visible page", () => {
  vi.useFakeTimers();
  const page = Object.assign(new EventTarget(), { hidden: true });
  vi.stubGlobal("document", page);
  const [fast, slow] = [vi.fn(), vi.fn()];
  const stops = [globalTicker.subscribe(fast, 500), globalTicker.subscribe(slow, 2500)];
  const countAfter = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return [fast.mock.calls.length, slow.mock.calls.length];
  };
  // Nine hidden seconds add nothing to the single call of each.
  expect(countAfter(9)).toEqual([1, 1]);

  page.hidden = false;
  page.dispatchEvent(new Event("visibilitychange"));
  expect(countAfter(0)).toEqual([2, 2]);
  // An interval of 500 ms is served once a second: 2 + 5 = 7.
  expect(countAfter(5)).toEqual([7, 4]);
  expect(fast).toHaveBeenLastCalledWith(new Date().toISOString());

  for (const stop of stops) stop();
  // The last subscriber to leave must also end the timer.
  expect(vi.getTimerCount()).toBe(0);
});
