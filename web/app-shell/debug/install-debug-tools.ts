import { DEBUG_PARAM } from "./devtools.constants";
import { isDevtoolsEnabled, setDevtoolsEnabled } from "./session-flag";

/** The first screen comes first. */
const START_DELAY = 3000;

/** Loads the debug console once the browser is idle, or immediately if it was requested. */
export function installDebugTools(url = location.href): void {
  if (new URL(url).searchParams.has(DEBUG_PARAM)) setDevtoolsEnabled(true);
  const load = () =>
    void import("./setup-debug-tools").then(
      ({ setupDebugTools }) => setupDebugTools(),
      (error) => console.warn("The debug console could not be loaded:", error),
    );
  if (isDevtoolsEnabled() || !globalThis.requestIdleCallback) load();
  else setTimeout(() => requestIdleCallback(load), START_DELAY);
}
