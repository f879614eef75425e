/*
 * Moves fake timers in steps shorter than the delay of 100 ms, to tell rerenders that restart the
 * wait from those that don't.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useDebouncedEffect } from "./use-debounced-effect";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("runs the newest effect after a quiet time, unless it is cancelled", async () => {
  const seen: string[] = [];
  const { result, rerender } = await renderHook(
    ({ text, note }: { text: string; note: number } = { text: "a", note: 0 }) =>
      useDebouncedEffect(() => seen.push(text + note), 100, [text]),
  );
  vi.advanceTimersByTime(60);
  await rerender({ text: "b", note: 1 });
  vi.advanceTimersByTime(60);
  // Only `note` changes, so the wait that began at 60 ms goes on and ends at 160 ms, with the
  // newest note: "b2".
  await rerender({ text: "b", note: 2 });
  vi.advanceTimersByTime(60);
  expect(seen).toEqual(["b2"]);
  expect(result.current[0]()).toBe(true);

  await rerender({ text: "c", note: 3 });
  // Cancelled before its time is up, so "c3" never appears.
  result.current[1]();
  vi.advanceTimersByTime(200);
  expect(seen).toEqual(["b2"]);
});
