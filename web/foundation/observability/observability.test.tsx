/*
 * Tests the memory watchers and the start of error monitoring together, against the real window,
 * session storage and module loading. The console is silenced and storage emptied before each
 * test, since the code warns on purpose and counts in storage.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { getConfig } from "../config/config.instance";
import { takeMemorySnapshot, watchMemoryThresholds } from "./memory";
import { errorMonitoring, installErrorMonitoring } from "./observability.instance";
import { watchOutOfMemory } from "./out-of-memory";
import { startErrorMonitoring } from "./start-error-monitoring";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

beforeEach(() => {
  vi.spyOn(console, "error").mockReturnValue();
  vi.spyOn(console, "warn").mockReturnValue();
  sessionStorage.clear();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/**
 * Dispatches the event by hand; the empty `catch` keeps the promise itself from causing a second,
 * real one. The result is false when a handler has called `preventDefault`.
 */
const reject = (reason: unknown) => {
  const promise = Promise.reject(reason);
  promise.catch(() => {});
  return window.dispatchEvent(new PromiseRejectionEvent("unhandledrejection", { promise, reason, cancelable: true }));
};

it("counts out-of-memory errors", () => {
  const report = vi.fn();
  const stop = watchOutOfMemory(report);
  expect(reject("Out of memory")).toBe(false);
  window.dispatchEvent(new ErrorEvent("error", { message: "Array buffer allocation failed", cancelable: true }));
  expect(reject("Something else")).toBe(true);
  expect(report.mock.calls.map(([{ errorMessage }]) => errorMessage)).toEqual([
    "Out of memory",
    "Array buffer allocation failed",
  ]);
  expect(sessionStorage.getItem("oom_count")).toBe("2");

  // The second watcher is refused, and calling the function it returns must not detach the first.
  // Only `stop` frees the place, after which watching again gives no warning.
  watchOutOfMemory(report)();
  expect(console.warn).toHaveBeenCalledWith("OOM detection listeners are already attached");
  stop();
  vi.mocked(console.warn).mockClear();
  const stopAgain = watchOutOfMemory(report);
  expect(console.warn).not.toHaveBeenCalled();
  stopAgain();
});

it("reports each memory threshold once", () => {
  vi.useFakeTimers();
  const heap = { usedJSHeapSize: 10, jsHeapSizeLimit: 100, totalJSHeapSize: 20 };
  vi.spyOn(performance as Performance & { memory: object }, "memory", "get").mockImplementation(() => heap);
  const report = vi.fn();
  const stop = watchMemoryThresholds(report, { intervalMs: 10, thresholds: [50, 80] });
  // Of 60, 70, 90 and 95, only 60 and 90 are reported: 70 still falls under threshold 50, and 95
  // under 80, both reported by then.
  for (const used of [60, 70, 90, 95]) {
    heap.usedJSHeapSize = used;
    vi.advanceTimersByTime(10);
  }
  stop();
  expect(report.mock.calls.map(([{ threshold, percentageUsed }]) => [threshold, percentageUsed])).toEqual([
    [50, 60],
    [80, 90],
  ]);
  expect(takeMemorySnapshot()).toMatchObject({ ...heap, percentageUsed: 95 });
});

it("passes every error to the configured module, including those from before it loaded", async () => {
  const seen: unknown[] = [];
  vi.stubGlobal("seenByMonitoring", seen);
  const source = `
    export const start = ({ address, environment }) => seenByMonitoring.push(["start", address, environment]);
    export const captureException = (error, details) => seenByMonitoring.push([error.message, details.tags]);`;
  // The module is a data URL, so it can't see the variables of this test and reaches `seen`
  // through the stubbed global instead.
  vi.spyOn(getConfig(), "analytics", "get").mockReturnValue({
    errorMonitoring: {
      address: "https://errors.example/1",
      moduleUrl: `data:text/javascript,${encodeURIComponent(source)}`,
    },
  });
  // This also attaches the out-of-memory listeners and gives no way to remove them, so the test
  // that counts such errors has to run earlier.
  startErrorMonitoring();
  // Sent before the module has loaded; it must arrive after `start`, not get lost.
  errorMonitoring.captureException(new Error("Early"), { tags: { context: "test" } });
  await poll(() => seen.length).toBe(2);
  expect(seen).toEqual([
    ["start", "https://errors.example/1", "staging"],
    ["Early", { context: "test" }],
  ]);
  installErrorMonitoring(null);
});
