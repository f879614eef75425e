/*
 * Keeps the inspector's on/off flag in the session storage and tells the page when it is set.
 * Storage access goes through one guard, which turns an exception into a warning and undefined.
 */
import { DEVTOOLS_CHANGE_EVENT, DEVTOOLS_KEY, LOG_PREFIX } from "./devtools.constants";

function attempt<Result>(operation: string, run: () => Result): Result | undefined {
  try {
    return run();
  } catch (error) {
    console.warn(`${LOG_PREFIX} Failed to ${operation} the session flag:`, error);
    return undefined;
  }
}

/** Whether this browser session shows the query inspector. */
export function isDevtoolsEnabled(): boolean {
  // Only the exact string "true" counts. A failed read gives undefined, which becomes false.
  return attempt("read", () => globalThis.sessionStorage?.getItem(DEVTOOLS_KEY) === "true") ?? false;
}

export function setDevtoolsEnabled(isEnabled: boolean): void {
  if (isEnabled) attempt("write", () => sessionStorage.setItem(DEVTOOLS_KEY, "true"));
  else attempt("remove", () => sessionStorage.removeItem(DEVTOOLS_KEY));
  // Browsers don't send their own storage event to the window that made the change.
  window.dispatchEvent(new Event(DEVTOOLS_CHANGE_EVENT));
}

export function subscribeToDevtoolsFlag(onChange: () => void): () => void {
  window.addEventListener(DEVTOOLS_CHANGE_EVENT, onChange);
  return () => window.removeEventListener(DEVTOOLS_CHANGE_EVENT, onChange);
}
