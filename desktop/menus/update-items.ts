/*
 * Builds two menu entries: one records the click and starts an update check marked as manually
 * triggered, the other opens the changelog window and logs a failure instead of leaving a rejected
 * promise unhandled.
 */
import type { MenuItemConstructorOptions } from "electron";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { openChangelogWindow } from "../changelog/changelog-window";
import type { Updater } from "../updater/updater.types";

export const createUpdateItems = (updater: Updater): MenuItemConstructorOptions[] => [
  {
    label: "Check for Updates…",
    click() {
      desktopAnalytics.plan.menuUpdateButtonClicked();
      updater.checkForUpdates({ manuallyTriggered: true });
    },
  },
  {
    label: "What's New",
    click: () => void openChangelogWindow().catch((error) => console.error(error)),
  },
];
