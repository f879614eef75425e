import { autoUpdater } from "electron";
import { desktopAnalytics } from "../analytics/desktop-analytics";

/** Ends the application and installs the downloaded update. Throws when there is nothing to install. */
export function restartFromTopBar(): void {
  const source = "top_bar";
  const { plan } = desktopAnalytics;
  plan.updateApplicationButtonClicked({ source });
  try {
    autoUpdater.quitAndInstall();
    plan.updateInstallStarted({ source });
  } catch (error) {
    plan.updateInstallFailed({ source, error: error instanceof Error ? error.message : String(error) });
    throw error;
  }
}
