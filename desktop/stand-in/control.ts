/*
 * Lets a parent process inspect and operate the application from outside. `startControlServer`
 * receives a method name with parameters, runs that member of `control` and sends the outcome back
 * under the same id. The members read or change state that the other modules keep, such as shown
 * menus, message boxes and windows. What they return has to fit through the IPC channel, so views
 * of menus and boxes leave out functions.
 */
import { once } from "node:events";
import { noop } from "../../web/foundation/async/noop";
import { app, dockState, isAppQuitting } from "./app";
import { BrowserWindow } from "./browser-window";
import { chromium } from "./chromium";
import { boxChanges, openBox, plannedAnswers, syncBoxes } from "./dialog";
import { deliverLink, openedUrls } from "./links";
import { type MenuEntry, shownMenus } from "./menu";
import { session } from "./session";
import { clipboardState, idleState, powerMonitor } from "./system";

type MenuName = "application" | "tray" | "context";

interface ItemView extends Omit<MenuEntry, "click" | "submenu"> {
  submenu: ItemView[];
}

/**
 * Submenus are converted in the same way, down to the last level.
 */
const describeItem = ({ label, type, enabled, checked, submenu }: MenuEntry): ItemView => ({
  label,
  type,
  enabled,
  checked,
  submenu: submenu.map(describeItem),
});

/**
 * Follows one label per level: the path "File", "Export" finds "File" in the list, then "Export"
 * in its submenu. The first match wins, and an empty path throws.
 */
function findItem(items: MenuEntry[], [label, ...rest]: string[]): MenuEntry {
  const item = items.find((entry) => entry.label === label);
  if (!item) throw new Error(`No "${label}" among ${items.map((entry) => `"${entry.label}"`).join(", ")}`);
  return rest.length > 0 ? findItem(item.submenu, rest) : item;
}

/**
 * The map behind `getAllWindows` keeps insertion order, so this is the oldest window still open.
 */
function getMainWindow(): BrowserWindow {
  const window = BrowserWindow.getAllWindows()[0];
  if (!window) throw new Error("No window stands");
  return window;
}

/** The system side of the application, for tests to inspect and drive. */
export const control = {
  getDebuggingUrl: async () => (await chromium()).address,
  getMenu: (name: MenuName) => shownMenus[name].map(describeItem),
  getTrayToolTip: () => shownMenus.trayToolTip,
  // A disabled item is found but its click does nothing.
  click: (name: MenuName, ...path: string[]) => findItem(shownMenus[name], path).click(),
  getDock: () => dockState,
  getTaskbar: () => getMainWindow().taskbar,
  getClipboard: () => clipboardState.text,
  getClearedCaches: () => session.defaultSession.clearedCaches,
  setIdleTime(seconds: number) {
    idleState.seconds = seconds;
  },
  wakeUp: () => void powerMonitor.emit("resume"),
  openLink: deliverLink,
  getOpenedUrls: () => openedUrls,
  getMessageBox: () => openBox.current && { message: openBox.current.message, buttons: openBox.current.buttons },
  /** A message box may open a moment after the click that causes it. */
  async answerMessageBox(button: string): Promise<void> {
    // A loop is needed because `change` also fires when a box closes.
    while (!openBox.current) await once(boxChanges, "change");
    // With the buttons "Yes" and "No", answering "No" gives 1. A box without buttons gets 0.
    openBox.current.answer(openBox.current.buttons?.indexOf(button) ?? 0);
  },
  /** Sets the answer for the next blocking message box. */
  planAnswer: (button: string) => void plannedAnswers.push(button),
  getAnsweredBoxes: () => syncBoxes,
  isQuitting: isAppQuitting,
  getWindow() {
    const window = getMainWindow();
    return { url: window.webContents.getURL(), isVisible: window.isVisible(), isMinimized: window.isMinimized() };
  },
  countWindows: () => BrowserWindow.getAllWindows().length,
  minimizeWindow: () => getMainWindow().minimize(),
  closeWindow: () => getMainWindow().close(),
  runInPage: (expression: string) => getMainWindow().webContents.executeJavaScript(expression),
  // Does not wait for the page, and a failed load goes unreported.
  loadUrl: (url: string) => void getMainWindow().loadURL(url).catch(noop),
  quit: () => app.quit(),
};

export type Control = typeof control;

interface Call {
  id: number;
  name: keyof Control;
  parameters: unknown[];
}

/** Serves requests from the parent process, if there is an IPC channel to it. */
export function startControlServer(): void {
  // Calls may overlap and finish in a different order, so the reply repeats the id.
  process.on("message", async ({ id, name, parameters }: Call) => {
    try {
      // The method is called detached from `control`, so members must not use `this`.
      const action = control[name] as (...values: unknown[]) => unknown;
      process.send?.({ id, result: await action(...parameters) });
    } catch (error) {
      // Sent as text, because an Error loses its message in JSON.
      process.send?.({ id, error: String(error) });
    }
  });
}
