/*
 * Loads Google's tag and feeds it commands through the global dataLayer queue. The queue is
 * created, if absent, only after the script has loaded, and its first commands from here set the
 * linker, the start time and the configuration. Commands sent while there is no queue are dropped
 * with a warning. A failed load removes both the script element and the queue, so a later call can
 * start afresh.
 */
import { loadScript } from "@/foundation/third-party-scripts/load-script";
import type { Command, TrackerInitResult } from "./tracker-script";

declare global {
  interface Window {
    /** The queue that the tag manager's scripts read. */
    dataLayer?: unknown[];
  }
}

interface GoogleOptions {
  scriptUrl: string;
  tagId?: string;
  debugMode?: boolean;
  cookieDomain?: string;
  cookiePrefix?: string;
  cookieFlags?: string;
  linker?: object;
  serverContainerUrl?: string;
  sendPageView?: boolean;
}

const SCRIPT_ID = "analytics-google";

// The script expects commands as `arguments` objects and treats plain arrays differently.
const toArguments: (...args: unknown[]) => unknown = function toArguments() {
  // biome-ignore lint/complexity/noArguments: see above.
  return arguments;
};

const gtag: Command = (...args) => {
  const layer = typeof window === "undefined" ? undefined : window.dataLayer;
  if (layer) layer.push(toArguments(...args));
  else console.warn("Google Analytics is not initialized");
};

function getSettings(options: GoogleOptions): object {
  // Options that are unset or empty are left out, so the script's own defaults apply. Page views
  // are mentioned only to turn them off: true and undefined both add nothing.
  return {
    ...(options.debugMode && { debug_mode: true }),
    ...(options.cookieDomain && { cookie_domain: options.cookieDomain }),
    ...(options.cookiePrefix && { cookie_prefix: options.cookiePrefix }),
    ...(options.cookieFlags && { cookie_flags: options.cookieFlags }),
    ...(options.serverContainerUrl && { server_container_url: options.serverContainerUrl }),
    ...(options.sendPageView === false && { send_page_view: false }),
  };
}

export function createGoogleTracker() {
  let loading: Promise<TrackerInitResult> | undefined;

  async function load(options: GoogleOptions & { tagId: string }): Promise<TrackerInitResult> {
    const url = new URL(options.scriptUrl);
    url.searchParams.set("id", options.tagId);
    const { element, loaded } = loadScript(url.href, { id: SCRIPT_ID });
    try {
      await loaded;
    } catch {
      const error = new Error("Failed to initialize Google Analytics: cannot load script");
      console.warn(error.message);
      element.remove();
      // Without the queue, gtag warns instead of collecting commands that no script would read.
      delete window.dataLayer;
      return { isInitialized: false, error };
    }
    window.dataLayer ??= [];
    // The linker goes in before the config command, so it is already set when the tag is
    // configured.
    if (options.linker) gtag("set", "linker", options.linker);
    gtag("js", new Date());
    gtag("config", options.tagId, getSettings(options));
    console.info("Google Analytics initialized");
    return { isInitialized: true };
  }

  return {
    gtag,
    /** Repeated calls share the result of the first load. */
    async initialize(options: GoogleOptions): Promise<TrackerInitResult> {
      const { tagId } = options;
      if (!tagId) {
        console.info("Google Analytics Ruxo App tag ID is not set - skipping initialization");
        return { isInitialized: false };
      }
      if (typeof window === "undefined") return { isInitialized: false };
      if (document.getElementById(SCRIPT_ID)) {
        console.info("Google Analytics already initialized");
        // A script element that this tracker didn't add has no known outcome, so it is reported as
        // not initialized.
        return loading ?? { isInitialized: false };
      }
      loading = load({ ...options, tagId });
      return loading;
    },
  };
}
