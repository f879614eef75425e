import { createFrameBatch } from "@/foundation/async/frame-batch";

/**
 * Coalesces calls into one run just after the next frame. Within the frame, the renders that `run` causes would add to
 * the table's scrolling, layout and paint, which are all one task.
 */
export function createAfterFrameBatch(run: () => void): ReturnType<typeof createFrameBatch> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = createFrameBatch(() => {
    clearTimeout(timer);
    timer = setTimeout(run);
  });
  return {
    request: frame.request,
    cancel() {
      frame.cancel();
      clearTimeout(timer);
    },
  };
}
