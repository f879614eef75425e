import { notifyManager } from "@tanstack/react-query";
import { createFrameBatch } from "@/foundation/async/frame-batch";
import type { SocketPush } from "@/services/agent-chat/socket.types";

/** How long the pushes of one frame may take, in milliseconds; the others wait for the next. */
const FRAME_BUDGET = 10;
/** Nobody waits for a frame of a hidden page, and its timers run once a second. */
const HIDDEN_BUDGET = 40;

/** Gathers pushes and handles them in their order, once a frame, so that a busy workspace is drawn once for many. */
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
