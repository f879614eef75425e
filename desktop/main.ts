/*
 * Starts the desktop application. A launch made by the installer goes no further; otherwise the
 * environment is chosen, the single-instance lock is requested and the scheme is registered before
 * the application is ready. After that, start sets up the services, the window and the menus,
 * while links wait for the same promise. A failure before or after readiness ends in an error box
 * and exit code 1.
 */
import { app, dialog, powerMonitor } from "electron";
import { recordLaunch } from "./analytics/record-launch";
import type { HostEnvironment } from "./contract";
import { createCrashDetectionService } from "./crashes/crash-detection";
import { createCrashRecoveryService } from "./crashes/crash-recovery";
import { initializeErrorMonitoring } from "./crashes/error-monitoring";
import { monitorProcessHealth } from "./crashes/process-health";
import { initializeCorsHeaders } from "./headers/cors-headers";
import { registerAppScheme, serveAppScheme } from "./launch/app-scheme";
import { getHostConfig, getPageConfig } from "./launch/host-config";
import { obeyInstaller } from "./launch/installed-program";
import { isQuitting, watchQuitting } from "./launch/quitting";
import { selectLaunchEnvironment } from "./launch/select-launch-environment";
import { receiveLinks } from "./links/receive-links";
import { buildApplicationMenu } from "./menus/application-menu";
import { createBadgeService } from "./menus/badge";
import { createTray } from "./menus/tray";
import { createAppRefreshService } from "./presence/app-refresh";
import { createAutoAwayService } from "./presence/auto-away";
import { registerIpcHandlers } from "./requests/register-ipc-handlers";
import { createUpdater, resolveUpdaterMode } from "./updater/create-updater";
import { createUpdaterEvents } from "./updater/updater-events";
import { createMainWindow, openMainWindow } from "./window/main-window";
import { handlePermissions } from "./window/permissions";

function start(environment: HostEnvironment): void {
  const config = getHostConfig(environment);
  initializeErrorMonitoring({ environment, ...config });
  // The scheme's handler is in place before the window is created, so no page request can come
  // ahead of it.
  serveAppScheme(getPageConfig(environment));
  initializeCorsHeaders(config);
  handlePermissions(config.frameOrigins);

  // The two objects need each other. The callback reads updater only when it is called, so it must
  // not be called before the next line has assigned it.
  const events = createUpdaterEvents(() => updater.restartToUpdate());
  const updater = createUpdater(resolveUpdaterMode(config), events, config);
  registerIpcHandlers({ environment, badge: createBadgeService(), updater });
  const window = createMainWindow({ environment, config });
  window.on("closed", () => {
    // Closing the main window quits, along with other windows such as the release notes. An update closes the windows
    // itself, and wouldn't be installed if the application quit first.
    if (!isQuitting()) app.quit();
  });

  createCrashDetectionService({ recoveryService: createCrashRecoveryService() }).startMonitoring();
  monitorProcessHealth(window);
  buildApplicationMenu({ autoAway: createAutoAwayService(), updater, helpCenterUrl: config.helpCenterUrl });
  createTray();
  powerMonitor.on("resume", createAppRefreshService().refresh);
  // Started last among the updater's steps, when the request handlers and the menu already hold
  // it.
  updater.initialize();
  recordLaunch();
}

/**
 * app.exit skips before-quit and will-quit, so the handlers of an ordinary quit, including a
 * relaunch, don't run.
 */
function fail(error: unknown): void {
  dialog.showErrorBox("Ruxo App can't start", error instanceof Error ? error.message : String(error));
  app.exit(1);
}

function launch(environment: HostEnvironment): void {
  // A second launch hands its links to the first one.
  if (!app.requestSingleInstanceLock()) {
    app.quit();
    return;
  }
  registerAppScheme();
  watchQuitting();
  const started = app.whenReady().then(() => start(environment));
  // The try around launch can't catch this rejection, which comes after launch has returned.
  started.catch(fail);
  // Called without waiting for readiness, because macOS can emit open-url before it.
  receiveLinks(started);
  app.on("activate", openMainWindow);
}

if (!obeyInstaller()) {
  try {
    launch(selectLaunchEnvironment());
  } catch (error) {
    fail(error);
  }
}
