import { notifyManager } from "@tanstack/react-query";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import type { SocketPush } from "../agent-chat/socket.types";

/** The time budget for pushes per frame, in milliseconds; the rest wait for the next frame. */
const FRAME_BUDGET = 10;
/** A hidden page has no frames to keep smooth, and its timers fire only once a second. */
const HIDDEN_BUDGET = 40;

/** The time between two updates in a flood. Nobody can read a list that changes with every frame. */
const FLOOD_INTERVAL = 200;
/** More updates than this, each sooner than that after the last, make a flood. */
const CALM_UPDATES = 10;

/**
 * Queues pushes and handles them in order: in the next frame while they are few, and a few times a second in a flood.
 * Each update renders, lays out and paints the page once, however many pushes it takes in.
 */
export function createPushQueue(handle: (push: SocketPush) => void) {
  let waiting: SocketPush[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** When the updates so far would end if each took its interval. */
  let busyUntil = 0;

  const batch = createFrameBatch(() => {
    const end = performance.now() + (document.hidden ? HIDDEN_BUDGET : FRAME_BUDGET);
    let handled = 0;
    notifyManager.batch(() => {
      for (const push of waiting) {
        handle(push);
        handled++;
        if (performance.now() >= end) break;
      }
    });
    waiting = waiting.slice(handled);
    if (waiting.length > 0) batch.request();
  });

  function startUpdate(): void {
    timer = undefined;
    busyUntil = Math.max(busyUntil, performance.now()) + FLOOD_INTERVAL;
    batch.request();
  }

  return {
    add(push: SocketPush): void {
      waiting.push(push);
      if (waiting.length > 1) return;
      const pause = busyUntil - CALM_UPDATES * FLOOD_INTERVAL - performance.now();
      if (pause > 0) timer = setTimeout(startUpdate, pause);
      else startUpdate();
    },
    clear(): void {
      waiting = [];
      clearTimeout(timer);
      batch.cancel();
    },
  };
}
