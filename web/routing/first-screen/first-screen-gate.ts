import { createFrameBatch } from "@/foundation/async/frame-batch";

/** A first screen that hangs must not keep the rest of the page away. */
const LONGEST_WAIT = 3000;

/** Opens once, for good: in the first frame in which nothing holds it shut, or after a few seconds. */
export function createFirstScreenGate() {
  const waiting: (() => void)[] = [];
  let isOpen = false;
  let holds = 0;

  function open(): void {
    isOpen = true;
    for (const resolve of waiting.splice(0)) resolve();
  }

  // One placeholder often gives way to the next, so the count is only read in the next frame.
  const check = createFrameBatch(() => {
    if (holds === 0) open();
  });

  return {
    isOpen: () => isOpen,
    whenOpen(): Promise<void> {
      if (isOpen) return Promise.resolve();
      setTimeout(open, LONGEST_WAIT);
      check.request();
      return new Promise((resolve) => waiting.push(resolve));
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
