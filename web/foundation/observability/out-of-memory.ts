/*
 * Listens on the window for uncaught errors and unhandled rejections, and picks out those whose
 * message matches `MESSAGES`. Both listeners lead to one handler, which calls the callback, then
 * raises a count in session storage and warns in the console. A module flag admits one watcher at
 * a time until its stop function is called.
 */
import { noop } from "../async/noop";

export interface OutOfMemoryReport {
  route: string;
  errorMessage: string;
}

const MESSAGES = /out of memory|allocation failed|allocation size overflow/i;
const COUNT_KEY = "oom_count";

let isWatching = false;

/**
 * Anything can be thrown or rejected, so plain strings and objects with a text `message` both
 * count.
 */
function getMessage(error: unknown): string | undefined {
  if (typeof error === "string") return error;
  const hasMessage = typeof error === "object" && error !== null && "message" in error;
  return hasMessage && typeof error.message === "string" ? error.message : undefined;
}

function countInSession(): number {
  try {
    const count = Number(sessionStorage.getItem(COUNT_KEY) ?? 0) + 1;
    sessionStorage.setItem(COUNT_KEY, String(count));
    return count;
  } catch {
    // Storage may refuse access or be full; the event then counts as the first.
    return 1;
  }
}

function hasSessionStorage(): boolean {
  try {
    // Merely reading the property throws in browsers that block storage.
    return Boolean(globalThis.sessionStorage);
  } catch {
    return false;
  }
}

/** Reports every out-of-memory error. Returns a function that stops watching. */
export function watchOutOfMemory(onOutOfMemory: (report: OutOfMemoryReport) => void): () => void {
  if (typeof window === "undefined" || !hasSessionStorage()) return noop;
  if (isWatching) {
    console.warn("OOM detection listeners are already attached");
    return noop;
  }

  function handle(event: Event, message: string | undefined, where: string): void {
    if (!message || !MESSAGES.test(message)) return;
    const route = location.pathname;
    onOutOfMemory({ route, errorMessage: message });
    console.warn(`Out of Memory detected${where}. Please reload the page.`, { route, oomCount: countInSession() });
    // Keeps the browser from logging the same error itself.
    event.preventDefault();
  }
  // Some error events carry no error object, so the event's own message is the fallback.
  const onError = (event: ErrorEvent) => handle(event, getMessage(event.error) ?? event.message, "");
  const onRejection = (event: PromiseRejectionEvent) => handle(event, getMessage(event.reason), " in promise");

  window.addEventListener("error", onError);
  window.addEventListener("unhandledrejection", onRejection);
  isWatching = true;
  return () => {
    window.removeEventListener("error", onError);
    window.removeEventListener("unhandledrejection", onRejection);
    isWatching = false;
  };
}
