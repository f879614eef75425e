/*
 * Drives a connectivity monitor with fake timers, a stubbed page and a stubbed `fetch`, so that
 * its delays can be checked to the millisecond. Each test calls `start` itself, because the
 * monitor reads `navigator.onLine` and adds its listeners on creation, after the page has been
 * stubbed. The tests then send bus or browser events, advance the clock, and compare the immediate
 * status with the delayed one collected in `announced`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { stubPage } from "@/testing/page-stubs";
import { ConnectivityEvent, type ConnectivityMonitor, createConnectivityMonitor } from "./connectivity-monitor";

const fetchProbe = vi.fn<typeof fetch>();
let page: ReturnType<typeof stubPage>;
let monitor: ConnectivityMonitor;
let announced: string[];

function start(options?: { onLine: boolean }) {
  page = stubPage(options);
  monitor = createConnectivityMonitor();
  announced = [];
  monitor.on(ConnectivityEvent.ThrottledConnectionStatusChanged, (status) => announced.push(status));
}

const loseConnection = () => eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: new Error("lost") });
const respondWith = (status: number) => fetchProbe.mockImplementation(async () => new Response("ok", { status }));

beforeEach(() => {
  vi.useFakeTimers();
  // `mockReset` also drops the implementation, so `respondWith` has to come after it.
  vi.stubGlobal("fetch", fetchProbe.mockReset());
  respondWith(200);
});
afterEach(() => {
  // Destroyed while the fake timers are installed, so that its timers are cleared on the clock
  // that created them.
  monitor.destroy();
  vi.useRealTimers();
});

test("a failed request sets the status offline, and a probe restores it before listeners are notified", async () => {
  start();
  loseConnection();
  // The second error finds a probe already scheduled, so it neither postpones that probe nor adds
  // another.
  loseConnection();
  expect(monitor.getConnectionStatus()).toBe("offline");
  expect(monitor.getThrottledConnectionStatus()).toBe("online");
  await vi.advanceTimersByTimeAsync(1499);
  expect(fetchProbe).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(fetchProbe).toHaveBeenCalledTimes(1);
  expect(String(fetchProbe.mock.calls[0]?.[0])).toBe("http://localhost:4780/app/healthcheck.txt");
  expect(monitor.isOnline()).toBe(true);
  await vi.advanceTimersByTimeAsync(5000);
  // The outage ended at 1500 ms, before the offline announcement due at 2000 ms, so listeners hear
  // only of the recovery.
  expect(announced).toEqual(["online"]);
});

test("probes repeat while they fail, and a sustained outage is announced", async () => {
  start();
  respondWith(404);
  loseConnection();
  await vi.advanceTimersByTimeAsync(1999);
  expect(announced).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(announced).toEqual(["offline"]);
  // A probe without any response ends after five seconds.
  fetchProbe.mockImplementation(
    (_, init) =>
      new Promise((_, reject) =>
        init?.signal?.addEventListener("abort", () => reject(new DOMException("", "AbortError"))),
      ),
  );
  await vi.advanceTimersByTimeAsync(1000);
  expect(fetchProbe).toHaveBeenCalledTimes(2);
  respondWith(200);
  // The second probe began at 3000 ms and still hangs on the old implementation. It is aborted at
  // 8000 ms, and the third follows 1500 ms later, at 9500 ms.
  await vi.advanceTimersByTimeAsync(5000 + 1499);
  expect(monitor.isOffline()).toBe(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(announced).toEqual(["offline", "online"]);
});

test("a socket that opens ends the outage without a probe, whatever an older probe reports", async () => {
  start();
  fetchProbe.mockImplementation(async () => {
    // The recovery arrives while the probe is running and discards it, so the failure thrown next
    // must not bring the outage back.
    eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {});
    throw new TypeError("Failed to fetch");
  });
  loseConnection();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(monitor.isOnline()).toBe(true);
  expect(fetchProbe).toHaveBeenCalledTimes(1);
});

test("the browser's online event alone doesn't end an outage", async () => {
  start();
  page.window.dispatchEvent(new Event("offline"));
  expect(monitor.getNetworkStatus()).toBe("offline");
  page.window.dispatchEvent(new Event("online"));
  expect(monitor.getNetworkStatus()).toBe("online");
  // The offline event has also marked the internet as disconnected, which only a probe or a
  // recovered connection can undo.
  expect(monitor.isOffline()).toBe(true);
  await vi.advanceTimersByTimeAsync(1500);
  expect(monitor.isOnline()).toBe(true);
});

test.each([
  ["when the page starts", { onLine: false }],
  ["when the tab is shown again", { onLine: true }],
])("a browser that wrongly reports offline is corrected by a probe %s", async (_, options) => {
  start(options);
  // In the second case only the flag changes, without an `offline` event, so the visibility change
  // is what makes the monitor notice.
  page.browser.onLine = false;
  page.document.dispatchEvent(new Event("visibilitychange"));
  expect(monitor.isOffline()).toBe(true);
  await vi.advanceTimersByTimeAsync(1500);
  expect(monitor.isOnline()).toBe(true);
});
