/*
 * Drives the hook through a change of keys with a record function that fails at its first call.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useRecording } from "./use-recording";

test("records each key once, and tries a refused one again after a minute", async () => {
  // Only the timeouts are faked, so the animation frames that `settle` waits for still come.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  vi.spyOn(console, "error").mockImplementation(() => undefined);
  onTestFinished(() => void vi.useRealTimers());
  const record = vi.fn(async () => undefined);
  record.mockRejectedValueOnce(new Error("Internal server error"));
  const { rerender } = await renderHook((key: string | null | undefined) => useRecording(key ?? null, record));
  const settle = () => new Promise(requestAnimationFrame);

  await rerender("a");
  await settle();
  vi.advanceTimersByTime(59_000);
  await settle();
  expect(record).toHaveBeenCalledTimes(1);
  // With the 59 seconds before, this makes the full minute after which the key is tried again.
  vi.advanceTimersByTime(1000);
  await expect.poll(() => record.mock.calls.length).toBe(2);

  // The record doesn't show it yet.
  await rerender(null);
  // The hook remembers "a" as recorded, even after a null in between.
  await rerender("a");
  await settle();
  expect(record).toHaveBeenCalledTimes(2);
  await rerender("b");
  await expect.poll(() => record.mock.calls.length).toBe(3);
});
