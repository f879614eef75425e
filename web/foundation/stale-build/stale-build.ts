// A page that stays open for days outlives its build: the server no longer has the modules that it requests, and a
// reload fetches the new build. This module is also imported at build time, so it must not touch browser globals on
// load.

import { checkReachability, ReachabilityResult } from "../http/reachability";
import { isPageServed, PROBE_TIMEOUT } from "./page-server";

/** The error messages of browsers, the module loader and the router when an old build's module is gone. */
const STALE_BUILD_MESSAGES = [
  "failed to fetch dynamically imported module",
  "error loading dynamically imported module",
  "importing a module script failed",
  "failed to load module script",
  "is not a valid javascript mime type",
  "expected a javascript",
  "unable to preload css",
  "no result returned from datastrategy",
];

const STORAGE_KEY = "ruxo.stale-build-reload";
const REGISTERED_FLAG = "__ruxoStaleBuildRecoveryRegistered";
const WINDOW = 300_000;
const MAX_RELOADS = 2;
/** How long after an outage a module may still be reported as missing because of it. */
const OUTAGE_ECHO = 2000;
/** A page that still runs this long after the user was asked whether to leave it has been kept. */
export const KEPT_AFTER = 1000;

declare global {
  interface Window {
    __ruxoStaleBuildRecoveryRegistered?: boolean;
  }
}

let isReloadScheduled = false;

export function isStaleBuildError(error: unknown): boolean {
  const message = (error instanceof Error ? error.message : typeof error === "string" ? error : "").toLowerCase();
  return STALE_BUILD_MESSAGES.some((part) => message.includes(part));
}

/**
 * Counts a reload and returns whether it is allowed. Also inlined into the start page, so it must be self-contained.
 */
function countReload(key: string, period: number, limit: number): boolean {
  try {
    let count = 0;
    try {
      const last = JSON.parse(sessionStorage.getItem(key) ?? "null");
      const isValid = typeof last?.at === "number" && typeof last?.count === "number";
      if (isValid && Date.now() - last.at < period) count = last.count;
    } catch {
      // An unreadable record counts as none.
    }
    if (count >= limit) return false;
    sessionStorage.setItem(key, JSON.stringify({ at: Date.now(), count: count + 1 }));
    return true;
  } catch {
    // Without a count the page could reload for ever.
    return false;
  }
}

/**
 * Reloads the page for the new build: at most twice in a row, and never while offline. Call it only once the server has
 * responded (`isPageServed`), or the browser shows an error page in place of the application.
 */
export function reloadForStaleBuild(): boolean {
  if (isReloadScheduled) return true;
  if (!navigator.onLine || !countReload(STORAGE_KEY, WINDOW, MAX_RELOADS)) return false;
  isReloadScheduled = true;
  window.addEventListener("beforeunload", allowNextReload, { once: true });
  location.reload();
  return true;
}

/** Somebody with unsaved changes is asked first and may stay, so that the next failure has to reload the page again. */
function allowNextReload({ defaultPrevented }: Event): void {
  if (!defaultPrevented) return;
  setTimeout(() => {
    isReloadScheduled = false;
  }, KEPT_AFTER);
}

/** Whether the server responds without the file that an error names. Not every browser names it. */
async function isFileGone({ message }: Error): Promise<boolean> {
  const [file] = message.match(/\S+\.(js|css)\b/) ?? [];
  if (!file) return isPageServed();
  return (await checkReachability(file, PROBE_TIMEOUT)) === ReachabilityResult.CLIENT_ERROR;
}

const handledFailures = new WeakSet<Error>();

/**
 * Loads code whose failure is its caller's matter. What the page can do without, such as a flag, is left out, since
 * somebody may be writing. For a screen, its error page reloads: only then does the address lead there.
 */
export async function loadWithoutReload<Loaded>(load: () => Promise<Loaded>): Promise<Loaded> {
  try {
    return await load();
  } catch (error) {
    if (error instanceof Error) handledFailures.add(error);
    throw error;
  }
}

/** Takes over stale-build recovery from the start page's inline guard. */
export function registerStaleBuildRecovery(): void {
  window[REGISTERED_FLAG] = true;
  let connectionChangedAt = Number.NEGATIVE_INFINITY;
  for (const change of ["offline", "online"]) {
    window.addEventListener(change, () => {
      connectionChangedAt = Date.now();
    });
  }
  window.addEventListener("vite:preloadError", async ({ payload }) => {
    // What has failed in an outage is loaded again, or shows its own error.
    if (Date.now() - connectionChangedAt < OUTAGE_ECHO) return;
    if ((await isFileGone(payload)) && !handledFailures.has(payload)) reloadForStaleBuild();
  });
}

/** The start page's guard for modules that fail before the application runs. */
export const staleBuildRecoveryScript = `(function () {
  var messages = ${JSON.stringify(STALE_BUILD_MESSAGES)};
  var scheduled = false;
  var countReload = ${countReload.toString()};
  function recover() {
    if (scheduled || window.${REGISTERED_FLAG} || !navigator.onLine) return;
    if (!countReload(${JSON.stringify(STORAGE_KEY)}, ${WINDOW}, ${MAX_RELOADS})) return;
    scheduled = true;
    location.reload();
  }
  window.addEventListener("error", function (event) {
    var target = event.target;
    if (target && target.tagName === "SCRIPT" && target.type === "module") recover();
  }, true);
  window.addEventListener("unhandledrejection", function (event) {
    var message = event.reason && event.reason.message;
    if (typeof message !== "string") return;
    message = message.toLowerCase();
    if (messages.some(function (part) { return message.indexOf(part) !== -1; })) recover();
  });
})();`;
