/*
 * Keeps the times of recent crashes, counted together for all windows, and decides from their
 * number whether to load the page at once or ask first. The outcome is reported after a successful
 * load or just before quitting; a failed load rejects to the caller instead.
 */
import { app, BrowserWindow, dialog } from "electron";
import { getMainWindow } from "../window/main-window-reference";
import { WEB_APP_BASE } from "../window/page-urls";
import type { CrashEvent } from "./crash-detection";
import { errorMonitoring } from "./error-monitoring";

const PERIOD_MS = 60_000;
const MAX_RELOADS = 3;
const RELOAD = 0;
const QUIT = 1;

/** Reloads a crashed page. After repeated crashes it asks the user instead. */
export function createCrashRecoveryService() {
  let crashes: number[] = [];

  function report(crashEvent: CrashEvent, recoveryOutcome: string): void {
    errorMonitoring.captureException(new Error(`Recovered from a crash: ${recoveryOutcome}`), {
      extra: { service: "crash-recovery", context: "recoverFromCrash", crashEvent },
      tags: { recoveryOutcome },
    });
  }

  async function isToReload(window: BrowserWindow): Promise<boolean> {
    // The current crash is already in the list, so with crashes at 0, 10, 20 and 30 seconds the
    // first three reload and the fourth asks.
    if (crashes.length <= MAX_RELOADS) return true;
    // Cleared before the dialog opens, so choosing to load again starts a new allowance instead of
    // asking at the very next crash.
    crashes = [];
    const { response } = await dialog.showMessageBox(window, {
      type: "error",
      message: "Ruxo App keeps stopping",
      detail: "Load it again, or quit and start it later.",
      buttons: ["Load again", "Quit"],
      defaultId: RELOAD,
      cancelId: QUIT,
    });
    return response === RELOAD;
  }

  return {
    async recoverFromCrash(crashEvent: CrashEvent): Promise<void> {
      const window = BrowserWindow.fromId(crashEvent.windowId);
      if (!window) return;
      const now = crashEvent.timestamp.getTime();
      // Only crashes less than a minute old count; one exactly 60,000 ms old is dropped.
      crashes = [...crashes.filter((time) => now - time < PERIOD_MS), now];
      if (!(await isToReload(window))) {
        report(crashEvent, "quit");
        return app.quit();
      }
      const url = window.webContents.getURL();
      const isLost = window === getMainWindow() && !url.startsWith(WEB_APP_BASE);
      await window.loadURL(isLost ? WEB_APP_BASE : url);
      report(crashEvent, "reloaded");
    },
    dispose(): void {
      crashes = [];
    },
  };
}

export type CrashRecoveryService = ReturnType<typeof createCrashRecoveryService>;
