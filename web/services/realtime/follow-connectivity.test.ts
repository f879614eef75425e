/*
 * Checks how a socket is treated when the network returns, using a fake socket with a fixed state
 * and connectivity events sent over the event bus.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { stubPage } from "@/testing/page-stubs";
import { followConnectivity } from "./follow-connectivity";
import { ReadyState } from "./reconnecting-socket";

const connect = vi.fn();
const sendLivenessProbe = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  stubPage();
  vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
});
afterEach(() => void vi.useRealTimers());

// The numbers are the length of the loss in milliseconds and the expected calls of connect and of
// the probe. After 1000 ms the throttled status hasn't gone offline yet, so the closed socket
// isn't told to connect.
test.each<[string, ReadyState, number, number, number]>([
  ["a closed socket opens at once after a lasting loss", ReadyState.CLOSED, 3000, 1, 0],
  ["after a short one it keeps to its back-off", ReadyState.CLOSED, 1000, 0, 0],
  ["an open socket is asked for a sign of life", ReadyState.OPEN, 1000, 0, 1],
])("%s", async (_, state, loss, connections, signs) => {
  const stop = followConnectivity({ getReadyState: () => state, connect }, sendLivenessProbe);
  eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: new Error("lost") });
  await vi.advanceTimersByTimeAsync(loss);
  eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_RECOVERED, {});
  expect(connect).toHaveBeenCalledTimes(connections);
  expect(sendLivenessProbe).toHaveBeenCalledTimes(signs);
  stop();
});
