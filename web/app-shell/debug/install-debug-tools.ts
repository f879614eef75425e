import { DEBUG_PARAM } from "./devtools.constants";
import { isDevtoolsEnabled, setDevtoolsEnabled } from "./session-flag";

/** Nobody waits for the console: it loads when the browser has nothing else to do, or at once when it was asked for. */
export function installDebugTools(url = location.href): void {
  if (new URL(url).searchParams.has(DEBUG_PARAM)) setDevtoolsEnabled(true);
  const load = () =>
    void import("./setup-debug-tools").then(
      ({ setupDebugTools }) => setupDebugTools(),
      (error) => console.warn("The debug console could not be loaded:", error),
    );
  if (isDevtoolsEnabled() || !globalThis.requestIdleCallback) load();
  else requestIdleCallback(load);
}
