/**
 * Sends a beat at a fixed interval and reports the connection as lost after two misses in a row. A
 * beat opens a response window; an answer within it resets the count, and a window that runs out
 * adds a miss.
 */
export interface HeartbeatOptions {
  interval?: number;
  timeout?: number;
  /** Resolves with the response. */
  sendBeat: () => Promise<unknown>;
  onConnectionLost: () => void;
}

export interface Heartbeat {
  start: () => void;
  stop: () => void;
  /** Sends an extra heartbeat now. */
  beat: () => void;
}

const MISSED_BEATS_LIMIT = 2;

/** Detects a connection that is dead but not closed. */
export function createHeartbeat({
  interval = 30_000,
  timeout = 3000,
  sendBeat,
  onConnectionLost,
}: HeartbeatOptions): Heartbeat {
  // Otherwise the next beat would clear the window of the previous one before it could count as
  // missed.
  if (interval <= timeout) throw new Error("Interval must be greater than timeout");
  let timer: ReturnType<typeof setInterval> | undefined;
  let responseTimeout: ReturnType<typeof setTimeout> | undefined;
  let missedBeats = 0;

  async function beat(): Promise<void> {
    clearTimeout(responseTimeout);
    const currentWindow = setTimeout(() => {
      responseTimeout = undefined;
      missedBeats++;
      if (missedBeats < MISSED_BEATS_LIMIT) return;
      // Counting starts afresh, so four misses in a row report two losses, not three.
      missedBeats = 0;
      onConnectionLost();
    }, timeout);
    responseTimeout = currentWindow;
    try {
      await sendBeat();
    } catch (error) {
      if (responseTimeout === currentWindow) console.warn("Heartbeat failed", error);
      // The window keeps running after a failed beat, so the failure counts as a miss when the
      // timeout ends.
      return;
    }
    // A response that arrives after its timeout counts as missed.
    if (responseTimeout !== currentWindow) return;
    clearTimeout(currentWindow);
    missedBeats = 0;
  }

  function stop(): void {
    clearInterval(timer);
    clearTimeout(responseTimeout);
    responseTimeout = undefined;
    missedBeats = 0;
  }

  return {
    // The first beat is sent one full interval after the start.
    start() {
      stop();
      timer = setInterval(beat, interval);
    },
    stop,
    beat: () => void beat(),
  };
}
