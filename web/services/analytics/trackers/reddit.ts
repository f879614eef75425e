/*
 * Loads Reddit's pixel behind a command queue, then identifies the visitor and reports a page
 * visit.
 */
import { type Command, createCaller, createCommandQueue, initializeTracker } from "./tracker-script";

declare global {
  interface Window {
    rdt?: Command;
  }
}

interface RedditOptions {
  scriptUrl: string;
  id: string;
  externalId?: string;
  hashedEmail?: string;
}

export function createRedditTracker() {
  const rdt = createCaller(() => window.rdt, "Reddit Analytics not initialized or not in browser environment");
  return {
    rdt,
    initialize: ({ scriptUrl, id, externalId, hashedEmail }: RedditOptions) =>
      initializeTracker({
        name: "Reddit Analytics",
        scriptId: "analytics-reddit",
        scriptUrl,
        fault: !id && "Reddit ID is required",
        isPresent: () => window.rdt !== undefined,
        install() {
          // Calls wait in rdt.callQueue until the script sets rdt.sendEvent, and go directly to
          // that handler from then on.
          window.rdt = createCommandQueue("sendEvent", "callQueue");
        },
        onLoad() {
          // The hash travels under the name email, and init precedes the visit it applies to.
          rdt("init", id, { externalId, email: hashedEmail });
          rdt("track", "PageVisit");
        },
      }),
  };
}
