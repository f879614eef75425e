/*
 * Runs the heartbeat on fake timers with scripted answer delays, where 3500 ms misses the default
 * timeout of 3000 ms and 100 ms meets it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { sleep } from "@/foundation/async/promise-utils";
import { createHeartbeat } from "./heartbeat";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test.each([
  ["two late answers in a row", [3500, 3500], 1],
  ["an answer in time between two late ones", [3500, 100, 3500], 0],
  ["four late answers", [3500, 3500, 3500, 3500], 2],
])("%s", async (_, delays, losses) => {
  const onConnectionLost = vi.fn();
  const heartbeat = createHeartbeat({ sendBeat: () => sleep(delays.shift()), onConnectionLost });
  heartbeat.start();
  // Two delays give 64,000 ms: enough for the second answer at 63,500, but short of a third beat
  // at 90,000, for which no delay is left.
  await vi.advanceTimersByTimeAsync(30_000 * delays.length + 4000);
  heartbeat.stop();
  expect(onConnectionLost).toHaveBeenCalledTimes(losses);
});

test("an interval within its own timeout is refused", () => {
  const options = { sendBeat: () => sleep(), onConnectionLost: () => {} };
  expect(() => createHeartbeat({ ...options, interval: 3000, timeout: 3000 })).toThrow(
    "Interval must be greater than timeout",
  );
});
