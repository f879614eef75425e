import { getMainWindow } from "../window/main-window-reference";

const CRASH_URL = "chrome://crash";
const CRASH_DELAY_MS = 5_000;
const EXHAUST_MEMORY = "const hoard = []; for (;;) hoard.push(new Array(1e7).fill(hoard.length));";

/** Crashes the renderer process, for testing recovery. */
export function simulateCrash(): void {
  const window = getMainWindow();
  if (!window) {
    console.warn("[CrashSimulation] Cannot simulate crash - main window not found");
    return;
  }
  console.info("[CrashSimulation] Simulating renderer process crash for testing");
  window.webContents.executeJavaScript(EXHAUST_MEMORY).catch(() => {
    // The page is gone, as it should be.
  });
  setTimeout(() => {
    getMainWindow()
      ?.loadURL(CRASH_URL)
      .catch(() => {});
  }, CRASH_DELAY_MS);
}
