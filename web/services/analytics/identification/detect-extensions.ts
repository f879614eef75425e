/*
 * Searches the page for known browser extensions by CSS selector and reports late arrivals as the
 * user property detected_extensions. The watcher checks once after a start delay and again after a
 * field gets focus, until a check finds something or the caller stops it. Both timers and the
 * focus listener share one done flag, so at most one report is sent per watch.
 */
import { noop } from "@/foundation/async/noop";
import { analyticsService } from "../analytics.instance";

/** DOM traces left by writing-assistant browser extensions. */
const TRACES: Record<string, string> = {
  grammarly: "grammarly-extension, grammarly-desktop-integration, [data-gr-ext-installed]",
  languagetool: "lt-highlighter, [data-lt-installed]",
  "dark-reader": "style.darkreader, html[data-darkreader-mode]",
  "page-translation": "html.translated-ltr, html.translated-rtl",
};

/**
 * A selector list matches if one of its selectors does, so each name appears at most once, in the
 * order of TRACES.
 */
export function detectExtensions(): string[] {
  return Object.keys(TRACES).filter((name) => document.querySelector(TRACES[name] ?? "") !== null);
}

const AFTER_START = 10_000;
/** Writing assistants attach to a field shortly after it gets focus. */
const AFTER_FOCUS = 2000;

/** Reports, once, extensions that appear late. Returns a function that stops watching. */
export function watchDetectedExtensions(known: readonly string[]): () => void {
  if (typeof document === "undefined") return noop;
  // A non-empty list means the extensions were already reported, so no focus listener is added and
  // the start timer finds nothing to do.
  let isDone = known.length > 0;
  let afterFocus: ReturnType<typeof setTimeout> | undefined;

  function check(): void {
    // A focus timer can still be pending when the start check reports; the flag keeps it from
    // reporting again.
    const extensions = isDone ? [] : detectExtensions();
    if (extensions.length > 0) {
      isDone = true;
      analyticsService().productAnalytics.sdk.identify(undefined, { detected_extensions: extensions });
    }
    if (isDone) document.removeEventListener("focusin", onFocus);
  }
  function onFocus(): void {
    // Further focus events don't extend a pending timer: with focus at 0 and 1.5 seconds, one
    // check runs at 2 seconds.
    afterFocus ??= setTimeout(() => {
      // Cleared before the check, so that the next focus can schedule another one.
      afterFocus = undefined;
      check();
    }, AFTER_FOCUS);
  }

  const afterStart = setTimeout(check, AFTER_START);
  if (!isDone) document.addEventListener("focusin", onFocus);
  return () => {
    clearTimeout(afterStart);
    clearTimeout(afterFocus);
    document.removeEventListener("focusin", onFocus);
  };
}
