import type { BrowserWindow } from "electron";

let mainWindow: BrowserWindow | null = null;

/** The main window, if it is open. Don't keep the reference. */
export function getMainWindow(): BrowserWindow | null {
  return mainWindow && !mainWindow.isDestroyed() ? mainWindow : null;
}

export function setMainWindow(window: BrowserWindow | null): void {
  mainWindow = window;
}
