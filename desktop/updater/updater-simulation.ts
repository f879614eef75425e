/*
 * Imitates an updater in memory so that the interface can be tried without a real download. One
 * status object lies behind all methods: they change it through merge, which reports the new
 * status before the more specific event follows. The simulate methods and clearSimulation do
 * nothing but warn in a packaged application.
 */
import { app } from "electron";
import { noop } from "../../web/foundation/async/noop";
import type { UpdateStatus } from "../contract";
import { NO_UPDATE, type UpdateCheck, type Updater, type UpdaterEvents } from "./updater.types";

const PREFIX = "[UpdaterSimulationService]";
/**
 * Simulated results count as manual, since listeners may show the outcome of a manual check only.
 */
const MANUAL: UpdateCheck = { manuallyTriggered: true };

interface SimulationOptions extends Partial<UpdateCheck> {
  /** Reports the status alone, as after a start with a waiting update. */
  silent?: boolean;
}

export interface UpdaterSimulation extends Updater {
  simulateState: (state: Partial<UpdateStatus>, options?: SimulationOptions) => void;
  simulateNoUpdate: () => void;
  simulateError: (message?: string) => void;
  clearSimulation: () => void;
}

/** Simulates the states of an update without downloading anything. */
export function createUpdaterSimulation(events: UpdaterEvents): UpdaterSimulation {
  let status = NO_UPDATE;
  if (app.isPackaged) console.warn(`${PREFIX} Should not be used in packaged builds`);

  function merge(next: Partial<UpdateStatus>): void {
    // A new object replaces the old one, so the shared NO_UPDATE is never changed; listeners get a
    // copy for the same reason.
    status = { ...status, ...next };
    events.onStatusChanged({ ...status });
  }

  function isRefused(task = "simulate states"): boolean {
    // Packaging is read at each call, not once at creation.
    if (app.isPackaged) console.warn(`${PREFIX} Cannot ${task} in packaged builds`);
    return app.isPackaged;
  }

  return {
    initialize: () => events.onStatusChanged({ ...status }),
    dispose: noop,
    getStatus: () => ({ ...status }),
    checkForUpdates({ manuallyTriggered } = { manuallyTriggered: false }) {
      console.info(`${PREFIX} checkForUpdates called`, { manuallyTriggered });
      // A waiting update is announced again without a status event, and its downloaded state is
      // kept.
      if (status.updateDownloaded) return events.onUpdateDownloaded({ manuallyTriggered });
      merge({ updateAvailable: true, updateDownloaded: false });
      events.onUpdateAvailable({ manuallyTriggered });
    },
    restartToUpdate: () => console.info(`${PREFIX} Simulated restart to install update`),

    simulateState(state, { silent = false, manuallyTriggered = false } = {}) {
      if (isRefused()) return;
      console.info(`${PREFIX} Simulating update state:`, state);
      merge(state);
      if (silent) return;
      // This reads the merged status, not the argument. After { updateDownloaded: true }, a call
      // with { updateAvailable: true } still announces the download, because the earlier flag
      // remains.
      if (status.updateDownloaded) events.onUpdateDownloaded({ manuallyTriggered });
      else if (status.updateAvailable) events.onUpdateAvailable({ manuallyTriggered });
    },
    simulateNoUpdate() {
      if (isRefused()) return;
      console.info(`${PREFIX} Simulating no update available`);
      merge(NO_UPDATE);
      events.onNoUpdateAvailable(MANUAL);
    },
    simulateError(message = "Simulated update check failure") {
      if (isRefused()) return;
      console.info(`${PREFIX} Simulating update check error`);
      // The status is reset first, so a listener that reads it during the error event finds no
      // update.
      merge(NO_UPDATE);
      events.onError(new Error(message), MANUAL);
    },
    clearSimulation() {
      if (isRefused("clear simulation")) return;
      console.info(`${PREFIX} Clearing update state`);
      merge(NO_UPDATE);
    },
  };
}
