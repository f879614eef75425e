import { autoUpdater } from "electron";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { queuePendingEvent } from "../analytics/pending-events";
import { DesktopEvent } from "../analytics/tracking-plan";

const PROPERTIES = { source: "top_bar" };

/** The application exits before a request could complete, so the next launch sends these events. */
function recordForNextRun(event_type: string): void {
  queuePendingEvent({ event_type, event_properties: PROPERTIES });
}

/** Ends the application and installs the downloaded update. Throws when there is nothing to install. */
export function restartFromTopBar(): void {
  recordForNextRun(DesktopEvent.updateApplicationButtonClicked);
  try {
    autoUpdater.quitAndInstall();
    recordForNextRun(DesktopEvent.updateInstallStarted);
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    desktopAnalytics.plan.updateInstallFailed({ ...PROPERTIES, error: reason });
    throw error;
  }
}
