/*
 * Builds the away and login options that the application menu places according to the platform.
 * The marks are read when the items are built; later clicks pass the new choice to the auto-away
 * service or the system.
 */
import { app, type MenuItemConstructorOptions } from "electron";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { getLastingProgram } from "../launch/installed-program";
import type { AutoAwayService } from "../presence/auto-away";
import { AUTO_AWAY_INTERVALS, type AutoAwayInterval } from "../presence/auto-away-intervals";

const INTERVALS = Object.keys(AUTO_AWAY_INTERVALS) as AutoAwayInterval[];

function changeOpenAtLogin(openAtLogin: boolean): void {
  // Reading the setting below passes the same path, because Windows compares it with the
  // registered one.
  app.setLoginItemSettings({ openAtLogin, path: getLastingProgram() });
  const state = openAtLogin ? "on" : "off";
  desktopAnalytics.plan.menuAutoLoginChanged({ is_set_to: state });
  console.debug(`[Analytics] Tracked menu_auto_login_changed event: ${state}`);
}

export const createOptionsItems = (autoAway: AutoAwayService): MenuItemConstructorOptions[] => [
  {
    label: "Stop accepting chats when away for",
    submenu: INTERVALS.map((interval) => ({
      label: interval,
      type: "radio",
      checked: interval === autoAway.getCurrentInterval(),
      click: () => autoAway.setInterval(interval),
    })),
  },
  {
    label: "Open at login",
    type: "checkbox",
    checked: app.getLoginItemSettings({ path: getLastingProgram() }).openAtLogin,
    // Electron flips the checkbox before calling this, so checked is already the new state.
    click: ({ checked }) => changeOpenAtLogin(checked),
  },
];
