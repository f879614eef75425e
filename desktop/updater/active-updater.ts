/*
 * Looks for an update at the start and then every hour, and passes the outcome on to the host's
 * events. The feed is prepared first, then the system's updater takes over and reports through its
 * own events. `check` is set while a check runs and remembers whether the user asked for it;
 * `status` is the last known state. `initialize` attaches the listeners and the timer, and
 * `dispose` removes them.
 */
import { autoUpdater, type FeedURLOptions } from "electron";
import type { UpdateStatus } from "../contract";
import type { HostConfig } from "../launch/host-config";
import { NO_UPDATE, type UpdateCheck, type Updater, type UpdaterEvents } from "./updater.types";
import { prepareWindowsFeed } from "./windows-feed";

const CHECK_INTERVAL_MS = 60 * 60 * 1000;

interface Storage extends Pick<HostConfig, "updateKey"> {
  baseUrl: string;
}

async function prepareFeed({ baseUrl, updateKey }: Storage): Promise<FeedURLOptions | undefined> {
  // Runs before anything is fetched. The error reaches `onError` through the `catch` in
  // `checkForUpdates`.
  if (new URL(baseUrl).protocol !== "https:") throw new Error("Updates are taken from https addresses only");
  if (process.platform === "win32") {
    const folder = await prepareWindowsFeed(baseUrl, updateKey);
    return folder === undefined ? undefined : { url: folder };
  }
  // macOS compares the package's signature with that of the running application by itself.
  return { url: new URL(`darwin/${process.arch}/RELEASES.json`, baseUrl).href, serverType: "json" };
}

/** Fetches updates from the storage and has the system's updater install them on the next restart. */
export function createActiveUpdater(storage: Storage, events: UpdaterEvents): Updater {
  let status = NO_UPDATE;
  let check: UpdateCheck | null = null;
  let timer: NodeJS.Timeout | undefined;

  // Ends a check. `check` and `status` are set before the events are called, so that a callback
  // which starts another check doesn't find this one still running. An outcome without a check
  // counts as not requested by the user.
  function finish(next: UpdateStatus, report: (check: UpdateCheck) => void): void {
    const finished = check ?? { manuallyTriggered: false };
    check = null;
    status = next;
    // Listeners get a copy, so changing it doesn't alter the state here.
    events.onStatusChanged({ ...status });
    report(finished);
  }

  const fail = (error: Error) => finish(NO_UPDATE, (finished) => events.onError(error, finished));
  const endWithoutUpdate = () => finish(NO_UPDATE, events.onNoUpdateAvailable);
  const endWithUpdate = () => finish({ updateAvailable: true, updateDownloaded: true }, events.onUpdateDownloaded);
  // `check` stays set, because the download still belongs to it; further checks are held back
  // until it finishes.
  function reportDownload(): void {
    status = { updateAvailable: true, updateDownloaded: false };
    events.onStatusChanged({ ...status });
    events.onUpdateAvailable(check ?? { manuallyTriggered: false });
  }

  const updater: Updater = {
    initialize() {
      autoUpdater.on("error", fail);
      autoUpdater.on("update-available", reportDownload);
      autoUpdater.on("update-not-available", endWithoutUpdate);
      autoUpdater.on("update-downloaded", endWithUpdate);
      timer = setInterval(updater.checkForUpdates, CHECK_INTERVAL_MS);
      updater.checkForUpdates();
    },
    checkForUpdates({ manuallyTriggered } = { manuallyTriggered: false }) {
      if (status.updateDownloaded) {
        // The hourly check has already reported it.
        if (manuallyTriggered) events.onUpdateDownloaded({ manuallyTriggered });
        return;
      }
      // A second check would download the update a second time.
      const isRunning = check !== null;
      // A manual request during an automatic check turns that check into a manual one: false
      // becomes true, and its outcome is reported as such. `isRunning` must be read first, since
      // `check` is not null after this line.
      check = { manuallyTriggered: manuallyTriggered || (check?.manuallyTriggered ?? false) };
      if (isRunning) return;
      prepareFeed(storage)
        .then((feed) => {
          // Without a feed the system's updater isn't asked and would send no event, so the check
          // has to be ended here.
          if (!feed) return endWithoutUpdate();
          autoUpdater.setFeedURL(feed);
          autoUpdater.checkForUpdates();
        })
        .catch(fail);
    },
    restartToUpdate: () => autoUpdater.quitAndInstall(),
    getStatus: () => ({ ...status }),
    dispose() {
      clearInterval(timer);
      autoUpdater.off("error", fail);
      autoUpdater.off("update-available", reportDownload);
      autoUpdater.off("update-not-available", endWithoutUpdate);
      autoUpdater.off("update-downloaded", endWithUpdate);
    },
  };
  return updater;
}
