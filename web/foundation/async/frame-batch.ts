const LONGEST_WAIT = 100;

/**
 * Gathers calls and runs once for all of them, in the next frame. A hidden page draws no frames, so there it runs
 * after a moment.
 */
export function createFrameBatch(run: () => void): { request: () => void; cancel: () => void } {
  let frame: number | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function cancel(): void {
    if (frame !== undefined) cancelAnimationFrame(frame);
    clearTimeout(timer);
    frame = undefined;
    timer = undefined;
  }

  function flush(): void {
    cancel();
    run();
  }

  return {
    request() {
      if (timer !== undefined) return;
      timer = setTimeout(flush, LONGEST_WAIT);
      frame = globalThis.requestAnimationFrame?.(flush);
    },
    cancel,
  };
}
