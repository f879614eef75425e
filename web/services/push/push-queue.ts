import { notifyManager } from "@tanstack/react-query";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import type { SocketPush } from "@/services/agent-chat/socket.types";

/** The time budget for pushes per frame, in milliseconds; the rest wait for the next frame. */
const FRAME_BUDGET = 10;
/** A hidden page has no frames to keep smooth, and its timers fire only once a second. */
const HIDDEN_BUDGET = 40;

/** Queues pushes and handles them in order once per frame, so that many pushes cause one render. */
export function createPushQueue(handle: (push: SocketPush) => void) {
  let waiting: SocketPush[] = [];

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

  return {
    add(push: SocketPush): void {
      waiting.push(push);
      batch.request();
    },
    clear(): void {
      waiting = [];
      batch.cancel();
    },
  };
}
