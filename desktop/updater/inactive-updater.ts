import { NO_UPDATE, type Updater } from "./updater.types";

const say = (consequence: string) => () => console.info(`Updater service is inactive. ${consequence}`);

export const createInactiveUpdater = (): Updater => ({
  initialize: say("No initialization required."),
  checkForUpdates: say("No updates will be checked."),
  restartToUpdate: say("Nothing to restart into."),
  getStatus: () => NO_UPDATE,
  dispose: say("No resources to dispose."),
});
