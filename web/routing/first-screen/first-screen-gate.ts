import { createFrameBatch } from "@/foundation/async/frame-batch";
import { deferred } from "@/foundation/async/promise-utils";

/** A first screen that hangs must not keep the rest of the page away. */
const LONGEST_WAIT = 3000;

/** Opens once, for good: in the first frame in which nothing holds it shut, or after a few seconds. */
export function createFirstScreenGate() {
  const opened = deferred();
  let isOpen = false;
  let holds = 0;

  function open(): void {
    isOpen = true;
    opened.resolve();
  }

  // One placeholder often gives way to the next, so the count is only read in the next frame.
  const check = createFrameBatch(() => {
    if (holds === 0) open();
  });

  return {
    isOpen: () => isOpen,
    /** For what doesn't belong to the first screen, and so can't tell when that has begun. */
    opened: opened.promise,
    whenOpen(): Promise<void> {
      if (!isOpen) {
        setTimeout(open, LONGEST_WAIT);
        check.request();
      }
      return opened.promise;
    },
    /** Returns a function that releases the hold. */
    hold(): () => void {
      holds++;
      return () => {
        holds--;
        if (!isOpen) check.request();
      };
    },
  };
}

export const firstScreenGate = createFirstScreenGate();
