import type { BrowserWindow } from "electron";

let mainWindow: BrowserWindow | null = null;

/** The main window, while it stands. Ask afresh for each use. */
export function getMainWindow(): BrowserWindow | null {
  return mainWindow && !mainWindow.isDestroyed() ? mainWindow : null;
}

export function setMainWindow(window: BrowserWindow | null): void {
  mainWindow = window;
}
