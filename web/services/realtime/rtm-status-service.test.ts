/*
 * Drives the status service with fake timers and a ready state that the tests can change, and
 * checks both the status it computes and the sequence it announces. The service is rebuilt before
 * each test, so no recorded results carry over.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ReadyState } from "./reconnecting-socket";
import { createRtmStatusService, type RtmStatusService } from "./rtm-status-service";

let readyState: ReadyState;
let service: RtmStatusService;
let announced: string[];

beforeEach(() => {
  vi.useFakeTimers();
  readyState = ReadyState.OPEN;
  announced = [];
  service = createRtmStatusService({
    getReadyState: () => readyState,
    onStatusChange: (status) => announced.push(status),
  });
});
afterEach(() => void vi.useRealTimers());

test("half of the last ten actions may not fail", () => {
  service.markLoggedIn();
  service.recordActionFailure();
  expect(service.getStatus()).toBe("struggling");
  // One failure in two results is a ratio of 0.5, which still counts as struggling; one in three
  // doesn't.
  service.recordActionSuccess();
  expect(service.getStatus()).toBe("struggling");
  service.recordActionSuccess();
  expect(service.getStatus()).toBe("healthy");
  for (let failures = 0; failures < 4; failures++) service.recordActionFailure();
  expect(service.getStatus()).toBe("struggling");
  // Only ten results are kept, so the first three drop out: 4 failures in 10 give 0.4.
  for (let successes = 0; successes < 6; successes++) service.recordActionSuccess();
  expect(service.getStatus()).toBe("healthy");
});

test("problems are reported after five seconds, recovery immediately", () => {
  expect(service.getStatus()).toBe("not_initialized");
  service.markLoggedIn();
  expect(announced).toEqual(["healthy"]);

  readyState = ReadyState.CLOSED;
  service.setReconnecting(true);
  service.handleDisconnection();
  expect(service.getStatus()).toBe("closed");
  expect(service.getAnnouncedStatus()).toBe("healthy");
  vi.advanceTimersByTime(4999);
  expect(announced).toEqual(["healthy"]);
  // An open socket without a login turns closed into struggling. The running timer isn't
  // restarted, so struggling is announced 1 ms later and closed never is.
  readyState = ReadyState.OPEN;
  service.updateStatus();
  vi.advanceTimersByTime(1);
  expect(announced).toEqual(["healthy", "struggling"]);
  expect(service.getIsReconnecting()).toBe(true);

  service.markLoggedIn();
  expect(announced).toEqual(["healthy", "struggling", "healthy"]);
  expect(service.getIsReconnecting()).toBe(false);
  service.markHeartbeatUnhealthy();
  service.markHeartbeatHealthy();
  vi.advanceTimersByTime(10_000);
  expect(announced.at(-1)).toBe("healthy");
});
