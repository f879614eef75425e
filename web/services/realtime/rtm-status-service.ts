/*
 * Reduces the socket's ready state, the login and heartbeat flags and the latest action results to
 * one status, and tells listeners about it. Methods that change an input write to shared closure
 * variables and then usually call `updateStatus`, which evaluates the status anew and compares it
 * with the old one. Good news is announced at once, while trouble waits on a single timer, so the
 * current and the announced status can differ. The ready state is read and not watched: a change
 * in it shows only after a call that recomputes.
 */
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import { ReadyState } from "./reconnecting-socket";

export const RtmStatus = {
  /** There is no session to watch: none has begun, or the agent has no access to chats. */
  NOT_INITIALIZED: "not_initialized",
  HEALTHY: "healthy",
  CLOSED: "closed",
  /** Open, but not logged in, not responding, or failing half of the requests. */
  STRUGGLING: "struggling",
} as const;
export type RtmStatus = (typeof RtmStatus)[keyof typeof RtmStatus];

export const RtmStatusEvent = { StatusChanged: "statusChanged", ReconnectingChanged: "reconnectingChanged" } as const;

interface RtmStatusEvents {
  [RtmStatusEvent.StatusChanged]: RtmStatus;
  [RtmStatusEvent.ReconnectingChanged]: boolean;
}

const KEPT_RESULTS = 10;
const FAILURE_RATIO_LIMIT = 0.5;
/** An outage shorter than this isn't reported. */
const OUTAGE_NOTICE_DELAY = 5000;

interface StatusServiceOptions {
  getReadyState: () => ReadyState;
  onStatusChange?: (status: RtmStatus) => void;
}

export interface RtmStatusService extends Pick<Emitter<RtmStatusEvents>, "on" | "off"> {
  getStatus: () => RtmStatus;
  /** The status that listeners were told last: an outage counts once it has lasted for a while. */
  getAnnouncedStatus: () => RtmStatus;
  getIsReconnecting: () => boolean;
  setReconnecting: (isReconnecting: boolean) => void;
  recordActionSuccess: () => void;
  recordActionFailure: () => void;
  resetActionResults: () => void;
  markLoggedIn: () => void;
  markHeartbeatHealthy: () => void;
  markHeartbeatUnhealthy: () => void;
  handleDisconnection: () => void;
  updateStatus: () => void;
  /** Until the next login, or until `resume`, a closed connection is as it should be. So it is before the first one. */
  pause: () => void;
  resume: () => void;
  destroy: () => void;
}

interface ActionResult {
  result: "success" | "failure";
  timestamp: number;
}

export function createRtmStatusService({ getReadyState, onStatusChange }: StatusServiceOptions): RtmStatusService {
  const emitter = createEmitter<RtmStatusEvents>();
  let status: RtmStatus = RtmStatus.NOT_INITIALIZED;
  let announcedStatus: RtmStatus = status;
  let isLoggedIn = false;
  let isHeartbeatHealthy = true;
  let isReconnecting = false;
  let isPaused = true;
  let results: ActionResult[] = [];
  let announcement: ReturnType<typeof setTimeout> | undefined;

  function evaluate(): RtmStatus {
    if (isPaused) return RtmStatus.NOT_INITIALIZED;
    if (getReadyState() !== ReadyState.OPEN) return RtmStatus.CLOSED;
    const failures = results.filter(({ result }) => result === "failure").length;
    // Without the check, no results would give 0 / 0, which is NaN and fails the comparison below,
    // so a fresh login would show as struggling.
    const failureRatio = results.length === 0 ? 0 : failures / results.length;
    const isHealthy = isLoggedIn && isHeartbeatHealthy && failureRatio < FAILURE_RATIO_LIMIT;
    return isHealthy ? RtmStatus.HEALTHY : RtmStatus.STRUGGLING;
  }

  function announce(): void {
    clearTimeout(announcement);
    // Has to be undefined again, or `??=` in `updateStatus` would take the old timer for a pending
    // one and not report the next outage.
    announcement = undefined;
    announcedStatus = status;
    emitter.emit(RtmStatusEvent.StatusChanged, status);
    onStatusChange?.(status);
  }

  function setReconnecting(value: boolean): void {
    if (value === isReconnecting) return;
    isReconnecting = value;
    emitter.emit(RtmStatusEvent.ReconnectingChanged, value);
  }

  function updateStatus(): void {
    const next = evaluate();
    if (next === status) return;
    status = next;
    if (next === RtmStatus.HEALTHY || next === RtmStatus.NOT_INITIALIZED) {
      // Comes before the announcement, so that status listeners already read false from
      // `getIsReconnecting`.
      setReconnecting(false);
      announce();
    } else {
      // The delay counts from the first sign of trouble: going from closed to struggling keeps the
      // timer, and `announce` reports whatever the status is when it fires.
      announcement ??= setTimeout(announce, OUTAGE_NOTICE_DELAY);
    }
  }

  function record(result: ActionResult["result"]): void {
    results = [...results, { result, timestamp: Date.now() }].slice(-KEPT_RESULTS);
    updateStatus();
  }

  /** Applies a change and recomputes the status. */
  const changing = (change: () => void) => () => {
    change();
    updateStatus();
  };

  return {
    getStatus: () => status,
    getAnnouncedStatus: () => announcedStatus,
    getIsReconnecting: () => isReconnecting,
    setReconnecting,
    recordActionSuccess: () => record("success"),
    recordActionFailure: () => record("failure"),
    resetActionResults: changing(() => {
      results = [];
    }),
    markLoggedIn: changing(() => {
      isPaused = false;
      isLoggedIn = true;
      isHeartbeatHealthy = true;
    }),
    markHeartbeatHealthy: changing(() => {
      isHeartbeatHealthy = true;
    }),
    markHeartbeatUnhealthy: changing(() => {
      isHeartbeatHealthy = false;
    }),
    handleDisconnection: changing(() => {
      isLoggedIn = false;
      isHeartbeatHealthy = false;
      // Failures from the lost connection would otherwise still count after the next login, which
      // doesn't clear them.
      results = [];
    }),
    updateStatus,
    pause: changing(() => {
      isPaused = true;
    }),
    resume() {
      // Doesn't recompute, so the status stays as it was until a later call to `updateStatus`.
      isPaused = false;
    },
    on: emitter.on,
    off: emitter.off,
    destroy() {
      // A pending notice would otherwise still reach `onStatusChange`, which is called directly
      // and not through the emitter.
      clearTimeout(announcement);
      emitter.clear();
    },
  };
}
