export interface HeartbeatOptions {
  interval?: number;
  timeout?: number;
  /** Resolves with the answer. */
  sendBeat: () => Promise<unknown>;
  onConnectionLost: () => void;
}

export interface Heartbeat {
  start: () => void;
  stop: () => void;
  /** One beat out of turn. */
  beat: () => void;
}

const MISSED_BEATS_LIMIT = 2;

/** Finds out that a connection is dead although nobody has closed it. */
export function createHeartbeat({
  interval = 30_000,
  timeout = 3000,
  sendBeat,
  onConnectionLost,
}: HeartbeatOptions): Heartbeat {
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
      missedBeats = 0;
      onConnectionLost();
    }, timeout);
    responseTimeout = currentWindow;
    try {
      await sendBeat();
    } catch (error) {
      if (responseTimeout === currentWindow) console.warn("Heartbeat failed", error);
      return;
    }
    // An answer after its window has closed counts as missed.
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
    start() {
      stop();
      timer = setInterval(beat, interval);
    },
    stop,
    beat: () => void beat(),
  };
}
