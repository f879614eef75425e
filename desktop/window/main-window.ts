/*
 * Creates the main window, connects its guards and handlers, and loads the web application into
 * it. The shared reference is set at creation and cleared on "closed", so other modules reach the
 * window through it. On macOS, closing only hides the window, and openMainWindow brings the same
 * one back with its page intact.
 */
import { join } from "node:path";
import { BrowserWindow } from "electron";
import type { HostEnvironment } from "../contract";
import { getSandboxOrigin, type HostConfig } from "../launch/host-config";
import { isQuitting } from "../launch/quitting";
import { attachContextMenu } from "./context-menu";
import { askBeforeLeaving } from "./leave-question";
import { getMainWindow, setMainWindow } from "./main-window-reference";
import { guardNavigation } from "./navigation-guard";
import { ENVIRONMENT_ARGUMENT, SANDBOX_ARGUMENT, WEB_APP_BASE } from "./page-urls";
import { handleWindowRequests } from "./window-requests";

export const BRIDGE_SCRIPT = join(import.meta.dirname, "bridge.cjs");

interface MainWindowOptions {
  environment: HostEnvironment;
  config: HostConfig;
}

export function createMainWindow({ environment, config }: MainWindowOptions, path = ""): BrowserWindow {
  const sandbox = getSandboxOrigin();
  const isMac = process.platform === "darwin";
  const window = new BrowserWindow({
    width: 1280,
    height: 800,
    minWidth: 800,
    minHeight: 600,
    show: false,
    ...(isMac && { titleBarStyle: "hidden", trafficLightPosition: { x: 15, y: 15 } }),
    webPreferences: {
      preload: BRIDGE_SCRIPT,
      contextIsolation: true,
      nodeIntegration: false,
      sandbox: false,
      additionalArguments: [ENVIRONMENT_ARGUMENT + environment, ...(sandbox ? [SANDBOX_ARGUMENT + sandbox] : [])],
    },
  });
  setMainWindow(window);

  // The window starts hidden and appears once its first content can be drawn, which avoids an
  // empty frame.
  window.once("ready-to-show", () => {
    window.show();
    window.focus();
  });
  window.on("close", (event) => {
    // While quitting, the close must go through; preventing it would also stop the application
    // from ending.
    if (!isMac || isQuitting()) return;
    event.preventDefault();
    window.hide();
  });
  window.on("closed", () => {
    console.info("Main window closed, cleaning up reference");
    setMainWindow(null);
  });
  // All handlers are attached before loadURL, so the page cannot act before they listen.
  guardNavigation(window.webContents, config);
  handleWindowRequests(window.webContents);
  askBeforeLeaving(window);
  attachContextMenu(window.webContents);

  window.loadURL(WEB_APP_BASE + path.replace(/^\//, "")).catch((error) => {
    console.error("Failed to load the application:", error);
  });
  return window;
}

/** Brings the window back, hidden or minimised as it may be. */
export function openMainWindow(): void {
  const window = getMainWindow();
  // Does nothing after the window has closed; it never creates a new one.
  if (!window) return;
  if (window.isMinimized()) window.restore();
  window.show();
  window.focus();
}
