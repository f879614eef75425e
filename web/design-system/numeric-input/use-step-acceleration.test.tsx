/*
 * Drives the hook with fake timers and counts the steps in each stretch of simulated time. The
 * stretches add up: each call to `stepsIn` goes on from where the last one stopped.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useStepAcceleration } from "./use-step-acceleration";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("waits half a second, then steps faster and faster", async () => {
  const updateValue = vi.fn();
  const { result } = await renderHook(() => useStepAcceleration({ autoAccelerate: true, updateValue }));
  const stepsIn = (milliseconds: number) => {
    updateValue.mockClear();
    vi.advanceTimersByTime(milliseconds);
    return updateValue.mock.calls.length;
  };
  result.current.startAcceleration(-1);
  // The first stage begins at 500 ms and its first step comes 120 ms later, at 620 ms.
  expect(stepsIn(619)).toBe(0);
  expect(stepsIn(1)).toBe(1);
  expect(updateValue).toHaveBeenCalledWith(-1);
  // Brings the clock to 2000 ms, so the next 800 ms hold ten steps of 80 ms.
  stepsIn(1380);
  expect(stepsIn(800)).toBe(10);
  stepsIn(1200);
  expect(stepsIn(300)).toBe(10);
  stepsIn(1700);
  expect(stepsIn(1000)).toBe(100);
  result.current.clearAcceleration();
  expect(stepsIn(1000)).toBe(0);
});
