/*
 * Turns the events of an updater into dialogs, analytics and a message to the page. Results of
 * automatic checks stay out of dialogs, while a manual check always gets an answer. A finished
 * download is reported to the page in both cases, and the restart dialog follows only for a manual
 * check.
 */
import { dialog } from "electron";
import { noop } from "../../web/foundation/async/noop";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { DesktopIpcEvent } from "../contract";
import { getMainWindow } from "../window/main-window-reference";
import { sendWindowEvent } from "../window/send-window-event";
import type { UpdateCheck, UpdaterEvents } from "./updater.types";

/**
 * These are positions in the dialog's button list, so they must change together with its order.
 */
const RESTART = 0;
const LATER = 1;

/** Only a manual check shows its result in a dialog; otherwise the page's button is enough. */
function showResult({ manuallyTriggered }: UpdateCheck, message: string, detail = ""): void {
  if (manuallyTriggered) void dialog.showMessageBox({ type: "info", message, detail, buttons: ["OK"] });
}

/** The dialogs and analytics events of an update. `restart` installs a downloaded one. */
export function createUpdaterEvents(restart: () => void): UpdaterEvents {
  async function offerRestart(): Promise<void> {
    // Dismissing the dialog without a button yields cancelId, so it counts as "Later" and never
    // restarts.
    const { response } = await dialog.showMessageBox({
      type: "info",
      message: "A new version of Ruxo App is ready",
      detail: "Restart the application to use it.",
      buttons: ["Restart", "Later"],
      defaultId: RESTART,
      cancelId: LATER,
    });
    if (response === RESTART) restart();
    else desktopAnalytics.plan.updateDismissed();
  }

  return {
    onStatusChanged: noop,
    onUpdateAvailable: (check) =>
      showResult(check, "A new version of Ruxo App is available", "It is being downloaded."),
    onUpdateDownloaded({ manuallyTriggered }) {
      desktopAnalytics.plan.updateDownloaded({ manually_triggered: manuallyTriggered });
      sendWindowEvent(getMainWindow(), DesktopIpcEvent.UpdateReadyToInstall, undefined, { serviceName: "Updater" });
      if (!manuallyTriggered) return;
      // The handler returns without waiting for the answer; this catch also receives an error that
      // restart throws.
      offerRestart().catch((error) => console.error("Failed to restart into the update:", error));
    },
    onNoUpdateAvailable: (check) => showResult(check, "Ruxo App is up to date"),
    onError(error, check) {
      console.error("Failed to update:", error);
      showResult(check, "Ruxo App could not look for updates", "Please try again later.");
    },
  };
}
