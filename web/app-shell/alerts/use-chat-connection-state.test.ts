/*
 * Runs `followChatConnection` on a status service with a simulated socket and fake timers, then
 * compares the states shown, in order, with those expected. Each test moves the socket, the login
 * and the clock by hand.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ReadyState } from "@/services/realtime/reconnecting-socket";
import { createRtmStatusService } from "@/services/realtime/rtm-status-service";
import { followChatConnection } from "./use-chat-connection-state";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function start() {
  let readyState: ReadyState = ReadyState.CONNECTING;
  const service = createRtmStatusService({ getReadyState: () => readyState });
  service.resume();
  const shown: string[] = [];
  // Repeats in a row are dropped, since every failed attempt may show the same state again.
  followChatConnection(service, (state) => shown.at(-1) !== state && shown.push(state));
  function setSocket(state: ReadyState): void {
    // The service reads the state through the getter, so it has to change before the update.
    readyState = state;
    service.updateStatus();
  }
  return { service, shown, setSocket };
}

test("an ordinary start and a short outage show nothing", () => {
  const { service, shown, setSocket } = start();
  setSocket(ReadyState.OPEN);
  service.markLoggedIn();
  setSocket(ReadyState.CLOSED);
  vi.advanceTimersByTime(4000);
  setSocket(ReadyState.OPEN);
  vi.runAllTimers();
  expect(shown).toEqual([]);
});

test("lasting trouble keeps its actions through failed attempts, until the connection is restored", () => {
  const { service, shown, setSocket } = start();
  setSocket(ReadyState.OPEN);
  // The long state follows the first by 15 seconds, so 20 are enough only if trouble is announced
  // within 5.
  vi.advanceTimersByTime(20_000);
  expect(shown).toEqual(["struggling", "struggling_long"]);

  setSocket(ReadyState.CLOSED);
  setSocket(ReadyState.OPEN);
  vi.advanceTimersByTime(6000);
  service.markLoggedIn();
  vi.runAllTimers();
  expect(shown).toEqual(["struggling", "struggling_long", "healthy", "none"]);
});

test("trouble ends when the agent has no access to chats, and a connection that stays closed is none", () => {
  const { service, shown, setSocket } = start();
  setSocket(ReadyState.OPEN);
  vi.advanceTimersByTime(6000);
  service.pause();
  setSocket(ReadyState.CLOSED);
  // Would fire a leftover timer for long trouble, so this also proves that pausing cancelled it.
  vi.runAllTimers();
  expect(shown).toEqual(["struggling", "none"]);
});
