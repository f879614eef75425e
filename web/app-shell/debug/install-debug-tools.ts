import { firstScreenGate } from "@/routing/first-screen/first-screen-gate";
import { DEBUG_PARAM } from "./devtools.constants";
import { isDevtoolsEnabled, setDevtoolsEnabled } from "./session-flag";

/** Loads the debug console when the browser is idle after the first screen, or immediately if it was requested. */
export function installDebugTools(url = location.href): void {
  if (new URL(url).searchParams.has(DEBUG_PARAM)) setDevtoolsEnabled(true);
  const load = () =>
    void import("./setup-debug-tools").then(
      ({ setupDebugTools }) => setupDebugTools(),
      (error) => console.warn("The debug console could not be loaded:", error),
    );
  if (isDevtoolsEnabled() || !globalThis.requestIdleCallback) load();
  else void firstScreenGate.whenOpen().then(() => requestIdleCallback(load));
}
