/*
 * Provides an updater that only logs why nothing happens and always reports NO_UPDATE, so callers
 * can use it like any other.
 */
import { NO_UPDATE, type Updater } from "./updater.types";

const log = (consequence: string) => () => console.info(`Updater service is inactive. ${consequence}`);

export const createInactiveUpdater = (): Updater => ({
  initialize: log("No initialization required."),
  checkForUpdates: log("No updates will be checked."),
  restartToUpdate: log("Nothing to restart into."),
  getStatus: () => NO_UPDATE,
  dispose: log("No resources to dispose."),
});
