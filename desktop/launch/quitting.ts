import { app, autoUpdater } from "electron";

let quitting = false;

/** On macOS the main window hides when closed, except while the whole application ends. */
export const isQuitting = (): boolean => quitting;

/** Somebody chose to stay: the window hides again when closed. */
export function cancelQuitting(): void {
  quitting = false;
}

export function watchQuitting(): void {
  const begin = () => {
    quitting = true;
  };
  app.on("before-quit", begin);
  autoUpdater.on("before-quit-for-update", begin);
}
