/*
 * Assembles the application menu from system roles and from items that the other menu modules
 * build. The services passed in are handed on to the submenus that use them. The options change
 * place with the platform: they are in the application's own menu on macOS, in a separate menu on
 * Windows, and absent elsewhere.
 */
import { app, Menu, type MenuItemConstructorOptions } from "electron";
import type { AutoAwayService } from "../presence/auto-away";
import type { Updater } from "../updater/updater.types";
import { createDevelopmentMenu } from "./development-menu";
import { createHelpMenu } from "./help-menu";
import { createOptionsItems } from "./options-items";
import { createUpdateItems } from "./update-items";

/**
 * The help menu takes this type too, through a type-only import, so the two modules don't depend
 * on each other in a circle at run time.
 */
export interface MenuServices {
  autoAway: AutoAwayService;
  updater: Updater;
  helpCenterUrl: string;
}

const SEPARATOR: MenuItemConstructorOptions = { type: "separator" };

const createMacMenu = ({ autoAway, updater }: MenuServices): MenuItemConstructorOptions => ({
  label: app.name,
  submenu: [
    { role: "about" },
    ...createUpdateItems(updater),
    SEPARATOR,
    ...createOptionsItems(autoAway),
    SEPARATOR,
    { role: "services" },
    SEPARATOR,
    { role: "hide" },
    { role: "hideOthers" },
    { role: "unhide" },
    SEPARATOR,
    { role: "quit" },
  ],
});

/** The system's own one, with the keys by which browsers zoom: "+" needs Shift on many keyboards. */
const VIEW_MENU: MenuItemConstructorOptions = {
  label: "View",
  submenu: [
    { role: "reload" },
    { role: "forceReload" },
    { role: "toggleDevTools" },
    SEPARATOR,
    { role: "resetZoom" },
    { role: "zoomIn" },
    { role: "zoomIn", accelerator: "CommandOrControl+=", visible: false },
    { role: "zoomIn", accelerator: "CommandOrControl+numadd", visible: false },
    { role: "zoomOut" },
    { role: "zoomOut", accelerator: "CommandOrControl+numsub", visible: false },
    SEPARATOR,
    { role: "togglefullscreen" },
  ],
};

/** Builds the menu of the whole application, once at start. */
export function buildApplicationMenu(services: MenuServices): void {
  // The macOS menu must stay first, because the system treats the first entry as the application's
  // own. An empty array leaves an entry out: a packaged Windows build gets File, Edit, View,
  // Window, Options and Help.
  const { platform } = process;
  const template: MenuItemConstructorOptions[] = [
    ...(platform === "darwin" ? [createMacMenu(services)] : []),
    { role: "fileMenu" },
    { role: "editMenu" },
    VIEW_MENU,
    { role: "windowMenu" },
    ...(platform === "win32" ? [{ label: "Options", submenu: createOptionsItems(services.autoAway) }] : []),
    ...(app.isPackaged ? [] : [createDevelopmentMenu(services.updater)]),
    createHelpMenu(services),
  ];
  Menu.setApplicationMenu(Menu.buildFromTemplate(template));
}
