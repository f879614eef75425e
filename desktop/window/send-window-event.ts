/*
 * Pushes one typed event to a window's page and reports the outcome as a value, so callers such as
 * the window-open handler need no try block of their own.
 */
import type { BrowserWindow } from "electron";
import type { DesktopEvents } from "../contract";

interface SendResult {
  sent: boolean;
  error: Error | null;
}

/** Sends an event to a window's page. Never throws: the caller decides what an unreachable page means. */
export function sendWindowEvent<Channel extends keyof DesktopEvents>(
  window: BrowserWindow | null,
  channel: Channel,
  payload: DesktopEvents[Channel],
  { serviceName = "IPC" } = {},
): SendResult {
  if (!window || window.isDestroyed()) {
    console.warn(`[${serviceName}] Cannot send event ${channel} - window is not available or destroyed`);
    // A null error tells a missing window apart from a send that threw.
    return { sent: false, error: null };
  }
  try {
    window.webContents.send(channel, payload);
    return { sent: true, error: null };
  } catch (failure) {
    const error = failure instanceof Error ? failure : new Error(String(failure));
    console.error(`[${serviceName}] Failed to send event ${channel}`, error);
    return { sent: false, error };
  }
}
