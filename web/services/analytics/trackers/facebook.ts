/*
 * Loads Facebook's script behind a command queue and identifies the visitor once it has loaded.
 * Until the script sets callMethod on the queue, commands wait in its queue property; afterwards
 * the same function passes them straight on.
 */
import { type Command, createCaller, createCommandQueue, initializeTracker } from "./tracker-script";

declare global {
  interface Window {
    fbq?: Command;
    _fbq?: Command;
  }
}

interface FacebookOptions {
  scriptUrl: string;
  appId: string;
  hashedEmail?: string;
  externalId?: string;
}

export function createFacebookTracker() {
  const fbq = createCaller(() => window.fbq, "Facebook Analytics not initialized or not in browser environment");
  return {
    fbq,
    initialize: ({ scriptUrl, appId, hashedEmail, externalId }: FacebookOptions) =>
      initializeTracker({
        name: "Facebook Analytics",
        scriptId: "analytics-facebook",
        scriptUrl,
        fault: !appId && "Facebook App ID is required",
        isPresent: () => window.fbq !== undefined,
        install() {
          const queue = createCommandQueue("callMethod", "queue");
          // The push property refers to the function itself, so fbq.push(...) and fbq(...) do the
          // same.
          Object.assign(queue, { push: queue, loaded: true, version: "2.0" });
          window.fbq = queue;
          window._fbq ??= queue;
        },
        onLoad: () => fbq("init", appId, { em: hashedEmail, external_id: externalId }),
      }),
  };
}
