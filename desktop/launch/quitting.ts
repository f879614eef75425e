import { app, autoUpdater } from "electron";

let quitting = false;
let restarting = false;

/** On macOS the main window hides when closed, except while the whole application ends. */
export const isQuitting = (): boolean => quitting;

/** The user cancelled the quit: closing hides the window again, and a later quit doesn't restart. */
export function cancelQuitting(): void {
  quitting = false;
  restarting = false;
}

export function restart(): void {
  restarting = true;
  app.quit();
}

export function watchQuitting(): void {
  const begin = () => {
    quitting = true;
  };
  app.on("before-quit", begin);
  autoUpdater.on("before-quit-for-update", begin);
  app.on("will-quit", () => {
    if (restarting) app.relaunch();
  });
}
