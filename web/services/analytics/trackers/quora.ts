/*
 * Loads Quora's pixel behind a command queue, then identifies the visitor and reports a content
 * view.
 */
import { type Command, createCaller, createCommandQueue, initializeTracker } from "./tracker-script";

declare global {
  interface Window {
    qp?: Command;
  }
}

interface QuoraOptions {
  scriptUrl: string;
  pixelId: string;
  hashedEmail?: string;
}

export function createQuoraTracker() {
  const qp = createCaller(() => window.qp, "Quora Analytics not initialized or not in browser environment");
  return {
    qp,
    initialize: ({ scriptUrl, pixelId, hashedEmail }: QuoraOptions) =>
      initializeTracker({
        name: "Quora Analytics",
        scriptId: "analytics-quora",
        scriptUrl,
        fault: !pixelId && "Quora Pixel ID is required",
        isPresent: () => window.qp !== undefined,
        install() {
          // The queue is itself the global qp and looks for its handler in its own qp property.
          // Until the script sets that, calls collect in qp.queue.
          window.qp = createCommandQueue("qp", "queue");
        },
        onLoad() {
          // This comes first, so that the view which follows belongs to an initialized pixel.
          qp("init", pixelId, { hashed_email: hashedEmail });
          qp("track", "ViewContent");
        },
      }),
  };
}
