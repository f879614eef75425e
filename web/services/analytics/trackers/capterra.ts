/*
 * Sets up the globals for Capterra's script, loads it through the shared initializer, and lets
 * callers push events into the global gdmEvents list. Events pushed before initialization are
 * dropped with a warning, because the list doesn't exist yet.
 */
import { initializeTracker } from "./tracker-script";

declare global {
  interface Window {
    _ct?: { vid: string; vkey: string; uc: boolean; hasDoNotTrackIPs: boolean };
    gdmEvents?: unknown[];
  }
}

export function createCapterraTracker() {
  return {
    initialize: ({ scriptUrl, vid, vkey }: { scriptUrl: string; vid: string; vkey: string }) =>
      initializeTracker({
        name: "Capterra Analytics",
        scriptId: "analytics-capterra",
        scriptUrl,
        fault: !(vid && vkey) && "Capterra vid and vkey are required",
        isPresent: () => window._ct !== undefined,
        install() {
          // This global also marks the tracker as initialized, so a second call stops before it
          // installs or loads anything.
          window._ct = { vid, vkey, uc: true, hasDoNotTrackIPs: false };
          window.gdmEvents ??= [];
        },
      }),
    pushEvent(event: unknown): void {
      const events = typeof window === "undefined" ? undefined : window.gdmEvents;
      if (events) events.push(event);
      else console.warn("Capterra Analytics not initialized or not in browser environment");
    },
  };
}
