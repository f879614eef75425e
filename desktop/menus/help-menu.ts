/*
 * Builds the Help menu, which on Windows also holds the update items and the About entry that
 * macOS has in the application's own menu. Asynchronous items go through one wrapper that logs
 * failures, since nothing awaits the promise of a menu click.
 */
import { app, dialog, type MenuItemConstructorOptions, session } from "electron";
import { restart } from "../launch/quitting";
import { openExternal } from "../window/open-external";
import type { MenuServices } from "./application-menu";
import { createUpdateItems } from "./update-items";

/**
 * These are positions in the dialog's button list and must change with its order.
 */
const CLEAR = 0;
const CANCEL = 1;

/** Logs a failed action under its menu label. */
const runAction = (label: string, action: () => Promise<void>) => () => {
  action().catch((error) => console.error(`[HelpMenu] "${label}" failed:`, error));
};

const createAction = (label: string, action: () => Promise<void>): MenuItemConstructorOptions => ({
  label,
  click: runAction(label, action),
});

async function clearCacheAndRestart(): Promise<void> {
  const { response } = await dialog.showMessageBox({
    type: "warning",
    title: "Clear cache and restart?",
    message: "Clear cache and restart?",
    detail: "Ruxo App clears its cached web content and restarts. You stay signed in.",
    buttons: ["Clear and restart", "Cancel"],
    defaultId: CLEAR,
    cancelId: CANCEL,
  });
  // Dismissing the dialog reports cancelId, so it counts as Cancel.
  if (response !== CLEAR) return;
  // A failure is caught here, so the restart still follows.
  await session.defaultSession.clearCache().catch((error) => {
    console.error("[HelpMenu] Failed to clear cache:", error);
  });
  restart();
}

/**
 * The updates address is made by plain appending, so helpCenterUrl has to end with a slash.
 */
export function createHelpMenu({ updater, helpCenterUrl }: MenuServices): MenuItemConstructorOptions {
  return {
    role: "help",
    label: "Help",
    submenu: [
      createAction("Help center", () => openExternal(helpCenterUrl)),
      createAction("Product updates", () => openExternal(`${helpCenterUrl}updates`)),
      { type: "separator" },
      { label: "Troubleshooting", submenu: [createAction("Clear cache and restart", clearCacheAndRestart)] },
      ...(process.platform === "win32"
        ? [
            { type: "separator" as const },
            ...createUpdateItems(updater),
            { label: "About Ruxo", click: () => app.showAboutPanel() },
          ]
        : []),
    ],
  };
}
