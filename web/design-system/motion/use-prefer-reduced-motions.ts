/*
 * Reads the reduced-motion media query as an external store, so components render again when the
 * setting changes. Errors are logged and treated as no preference.
 */
import { useSyncExternalStore } from "react";
import { noop } from "@/foundation/async/noop";
import { singleton } from "@/foundation/config/singleton";
import { logError } from "@/foundation/observability/log-error";

const reducedMotion = singleton(() => matchMedia("(prefers-reduced-motion: reduce)"));

const report = (error: unknown) => logError("Error while detecting reduced motions", error);

function read(): boolean {
  try {
    return reducedMotion().matches;
  } catch (error) {
    report(error);
    return false;
  }
}

function subscribe(onChange: () => void): () => void {
  try {
    const query = reducedMotion();
    query.addEventListener("change", onChange);
    return () => query.removeEventListener("change", onChange);
  } catch (error) {
    report(error);
    // React calls the returned value to unsubscribe, so a failed subscription still has to give a
    // function.
    return noop;
  }
}

/** The user's reduced-motion preference, for scripted timing; styles follow it through their tokens. */
export function usePreferReducedMotions(): boolean {
  // `subscribe` and `read` are module functions, so their identity is stable and React doesn't
  // resubscribe on each render; the last argument is the value for server rendering.
  return useSyncExternalStore(subscribe, read, () => false);
}
