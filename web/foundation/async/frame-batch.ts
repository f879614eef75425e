const LONGEST_WAIT = 100;

/** Coalesces calls into one run in the next frame. A hidden page gets no frames, so it uses a short timeout instead. */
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
