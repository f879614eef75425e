/*
 * Registers the partner id, installs a command queue and loads LinkedIn's script without waiting
 * for it. Commands go through the global lintrk function, so they are queued from the moment
 * initialize returns. The element id keeps a second call from registering the partner again.
 */
import { loadScript } from "@/foundation/third-party-scripts/load-script";
import { type Command, createCaller } from "./tracker-script";

declare global {
  interface Window {
    lintrk?: Command & { q?: unknown[] };
    _linkedin_data_partner_ids?: string[];
  }
}

const SCRIPT_ID = "analytics-linkedin";

function installQueue(): void {
  const q: unknown[] = [];
  // The function and its q property share one array, so the script finds there what was queued. An
  // existing lintrk is kept.
  window.lintrk ??= Object.assign((command: unknown, data: unknown) => void q.push([command, data]), { q });
}

export function createLinkedInTracker() {
  return {
    lintrk: createCaller(() => window.lintrk, "LinkedIn Analytics is not initialized"),
    initialize({ scriptUrl, partnerId }: { scriptUrl: string; partnerId?: string }): void {
      if (!partnerId) {
        console.info("LinkedIn Analytics Partner ID is not set - skipping initialization");
        return;
      }
      if (document.getElementById(SCRIPT_ID)) {
        console.info("LinkedIn Analytics already initialized");
        return;
      }
      // Other partner ids already on the page are kept, and this one is added behind them.
      window._linkedin_data_partner_ids = [...(window._linkedin_data_partner_ids ?? []), partnerId];
      installQueue();
      loadScript(scriptUrl, { id: SCRIPT_ID }).loaded.then(
        () => console.info("LinkedIn Analytics initialized"),
        (event) => console.warn("Failed to initialize LinkedIn Analytics:", event),
      );
    },
  };
}
