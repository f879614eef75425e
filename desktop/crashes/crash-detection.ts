/*
 * Listens for renderer processes that end, filters out ordinary exits, and passes each remaining
 * one to error monitoring and then to the recovery service. The main page is watched through its
 * own listener and the other pages through the application's, and both lead to the same handler.
 * The main window must exist before monitoring starts; an earlier call only warns and can be
 * repeated later. Disposing also disposes the recovery service that was passed in.
 */
import { app, BrowserWindow, type Event, type RenderProcessGoneDetails, type WebContents } from "electron";
import { getMainWindow } from "../window/main-window-reference";
import { isCrash } from "./crash-reasons";
import type { CrashRecoveryService } from "./crash-recovery";
import { errorMonitoring } from "./error-monitoring";

const PREFIX = "[CrashDetection]";
const SERVICE = "crash-detection";

export interface CrashEvent {
  timestamp: Date;
  /** The operating system's id of the page's process, where it could be read. */
  processId?: number;
  windowId: number;
  reason: RenderProcessGoneDetails["reason"];
  exitCode: number;
}

/**
 * The process may already be gone when this runs, so a failed read yields undefined and the crash
 * is still reported without the id.
 */
function readProcessId(page: WebContents): number | undefined {
  try {
    return page.getOSProcessId();
  } catch (error) {
    console.debug(`${PREFIX} Failed to get OS process ID:`, error);
    return undefined;
  }
}

const createCrashEvent = (page: WebContents, { reason, exitCode }: RenderProcessGoneDetails): CrashEvent => ({
  timestamp: new Date(),
  processId: readProcessId(page),
  windowId: BrowserWindow.fromWebContents(page)?.id ?? page.id,
  reason,
  exitCode,
});

/** Detects crashed renderer processes, reports them and triggers recovery. */
export function createCrashDetectionService({ recoveryService }: { recoveryService: CrashRecoveryService }) {
  // The watched page, which also serves as the sign that monitoring is on: null means that no
  // listeners are attached.
  let mainPage: WebContents | null = null;

  function report(crashEvent: CrashEvent, processGoneDetails: RenderProcessGoneDetails): void {
    const { reason, exitCode } = crashEvent;
    const tags = { crashReason: reason, exitCode: String(exitCode) };
    console.error(`${PREFIX} Renderer process crashed:`, crashEvent);
    errorMonitoring.captureException(new Error(`Renderer process crashed: ${reason}`), {
      extra: { service: SERVICE, crashEvent, processGoneDetails },
      tags,
    });
    // Recovery runs on without being awaited, so its rejection has to be caught here; otherwise it
    // would become an unhandled rejection of the host.
    recoveryService.recoverFromCrash(crashEvent).catch((error) => {
      console.error(`${PREFIX} Recovery failed`, error);
      errorMonitoring.captureException(error, {
        extra: { service: SERVICE, context: "recoverFromCrash", crashEvent },
        tags,
      });
    });
  }

  function handleProcessGone(page: WebContents, details: RenderProcessGoneDetails): void {
    const { reason, exitCode } = details;
    console.info(`${PREFIX} Renderer process crashed: ${reason} (exit code: ${exitCode})`);
    // The details of a destroyed page can no longer be read, so neither a report nor a recovery
    // follows.
    if (page.isDestroyed()) {
      console.warn(`${PREFIX} No page is available for the process notice`);
      return;
    }
    if (isCrash(reason)) report(createCrashEvent(page, details), details);
    else console.info(`${PREFIX} Ignoring non-crash renderer exit: ${reason}`);
  }

  const handleMainPage = (_event: Event, details: RenderProcessGoneDetails) => {
    if (mainPage) handleProcessGone(mainPage, details);
  };
  const handleOtherPage = (_event: Event, page: WebContents, details: RenderProcessGoneDetails) => {
    // The application's event also fires for the main page. Without this comparison, one crash
    // there would be reported and recovered twice.
    if (page !== mainPage) handleProcessGone(page, details);
  };

  function stopMonitoring(): void {
    // Makes a second stop, or a stop before any start, do nothing. The page is cleared only after
    // its listener is removed, because the reference is needed for that.
    if (!mainPage) return;
    mainPage.off("render-process-gone", handleMainPage);
    app.off("render-process-gone", handleOtherPage);
    mainPage = null;
    console.info(`${PREFIX} Stopped crash monitoring`);
  }

  return {
    startMonitoring(): void {
      if (mainPage) {
        console.info(`${PREFIX} Already monitoring, skipping setup`);
        // A second start would attach the same listeners again and double every report.
        return;
      }
      const window = getMainWindow();
      if (!window) {
        console.warn(`${PREFIX} Cannot start monitoring - main window not found`);
        return;
      }
      console.info(`${PREFIX} Starting crash monitoring`);
      mainPage = window.webContents;
      mainPage.on("render-process-gone", handleMainPage);
      app.on("render-process-gone", handleOtherPage);
    },
    stopMonitoring,
    dispose(): void {
      stopMonitoring();
      recoveryService.dispose();
    },
  };
}
