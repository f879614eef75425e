/*
 * Tests the desktop bridge against a fake host placed on the global object, and without one as in
 * a browser. Each test builds its own bridge, but the event bus and the query client are the
 * shared instances. The fake must be in place before the bridge is created, since the bridge reads
 * `appEnv` at that moment.
 */
import { afterEach, expect, it, vi } from "vitest";
import { AppEvent, eventBus } from "../events/event-bus";
import { FROM_OUTSIDE } from "../links/from-outside";
import { queryClient } from "../query/query-client.instance";
import { createDesktopBridge } from "./desktop-bridge.instance";

function mockHost(sendRequest: (channel: string, payload: unknown) => Promise<unknown> = async () => undefined) {
  const listeners = new Map<string, (payload: unknown) => void>();
  const onEvent = (channel: string, listener: (payload: unknown) => void) => {
    // Holds one listener per channel, so a second subscription to a channel would replace the
    // first.
    listeners.set(channel, listener);
    return () => listeners.delete(channel);
  };
  vi.stubGlobal("hostBridge", { appEnv: "labs", sendRequest, onEvent });
  // `say` plays the host's part by calling the channel's listener; it does nothing if nobody
  // listens.
  return { listeners, say: (channel: string, payload?: unknown) => listeners.get(channel)?.(payload) };
}

afterEach(() => vi.unstubAllGlobals());

it("does nothing in a browser", async () => {
  const warn = vi.spyOn(console, "warn");
  const bridge = createDesktopBridge();
  expect([bridge.isEnabled(), bridge.appEnv, bridge.initializeEventHandlers()]).toEqual([false, "production", null]);
  expect(await bridge.restartApplication()).toBeUndefined();
  expect(await bridge.getUpdateStatus()).toBeNull();
  // Browser use stays silent because `initializeEventHandlers` returns before it tries to
  // subscribe.
  expect(warn).not.toHaveBeenCalled();
});

it("returns responses for data requests only, and never throws", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  mockHost(async (channel) => {
    if (channel === "get-analytics-context") throw new Error("broken");
    return "answer";
  });
  const bridge = createDesktopBridge();
  expect(await bridge.getPendingUniversalLink()).toBe("answer");
  // The fake host answers this request too, but a command resolves to undefined.
  expect(await bridge.openBrowserWindow("https://example.com")).toBeUndefined();
  expect(await bridge.getAnalyticsContext()).toBeNull();
  expect(warn).toHaveBeenCalledExactlyOnceWith(
    'IPC request failed for channel "get-analytics-context":',
    expect.any(Error),
  );
});

it("passes the host's events on, once, until it is told to stop", () => {
  const { listeners, say } = mockHost();
  const bridge = createDesktopBridge();
  const navigate = vi.fn();
  eventBus().on(AppEvent.NAVIGATION.NAVIGATE, navigate);

  const end = bridge.initializeEventHandlers();
  expect(bridge.initializeEventHandlers()).toBe(end);
  say("navigate-to", { path: "/inbox" });
  expect(navigate).toHaveBeenCalledExactlyOnceWith({ path: "/inbox", state: FROM_OUTSIDE });

  end?.();
  // Each release deletes its channel from the map, so an empty map shows that no subscription was
  // left behind.
  expect([bridge.areEventHandlersInitialized(), listeners.size]).toEqual([false, 0]);
  expect(bridge.initializeEventHandlers()).not.toBe(end);
});

it("fetches the signed-in person again after the computer has slept", async () => {
  const { say } = mockHost();
  createDesktopBridge().initializeEventHandlers();
  const fetchAccount = vi.fn(async () => "account");
  const others = vi.fn(async () => "other");
  // Both queries must be in the cache first, as only cached queries can be fetched again.
  await queryClient().fetchQuery({ queryKey: ["sso", "accounts", "me"], queryFn: fetchAccount });
  await queryClient().fetchQuery({ queryKey: ["sso", "accounts", "7"], queryFn: others });
  say("refresh-application");
  // The handler doesn't hand back its promise, so the test polls: one call filled the cache, the
  // second is the refresh.
  await vi.waitFor(() => expect(fetchAccount).toHaveBeenCalledTimes(2));
  // This key differs only in its third part, `"7"` instead of `"me"`, which puts it outside the
  // refreshed prefix.
  expect(others).toHaveBeenCalledOnce();
});
