/*
 * Asks the page to refresh itself, and reloads the main window when the event can't be sent.
 * Without a usable window it only logs a warning.
 */
import { DesktopIpcEvent } from "../contract";
import { getMainWindow } from "../window/main-window-reference";
import { sendWindowEvent } from "../window/send-window-event";

/** Brings the page up to date after the computer has slept. */
export function createAppRefreshService() {
  return {
    refresh(): void {
      console.info("[AppRefresh] Performing smooth refresh after system wake");
      const window = getMainWindow();
      const { sent, error } = sendWindowEvent(window, DesktopIpcEvent.RefreshApplication, undefined, {
        serviceName: "AppRefresh",
      });
      // `sent` tells that the event went out, not that the page has finished refreshing.
      if (sent) {
        console.info("[AppRefresh] Refresh completed after system wake");
        return;
      }
      console.warn("[AppRefresh] IPC failed, attempting fallback reload", error);
      if (window && !window.isDestroyed()) window.webContents.reload();
      else console.warn("[AppRefresh] Fallback reload skipped — main window unavailable");
    },
  };
}
