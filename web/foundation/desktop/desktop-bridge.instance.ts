import { singleton } from "../config/singleton";

interface TrayRoutingStatus {
  /** The agent whom the tray speaks of; null for nobody. */
  agentId: string | null;
  status: string | null;
  canChangeStatus: boolean;
}

interface TrayTicketAutoAssignment {
  agentId: string | null;
  enabled: boolean | null;
  canChange: boolean;
}

interface AnalyticsContext {
  deviceId: string;
  appVersion: string;
}

/** The page's way to the desktop application around it. In a browser every request does nothing. */
export function createDesktopBridge() {
  async function ask(channel: string, payload?: unknown): Promise<unknown> {
    try {
      return await globalThis.hostBridge?.sendRequest(channel, payload);
    } catch (error) {
      console.warn(`IPC request failed for channel "${channel}":`, error);
      return undefined;
    }
  }
  async function send(channel: string, payload?: unknown): Promise<void> {
    await ask(channel, payload);
  }
  return {
    isEnabled: () => globalThis.hostBridge !== undefined,
    /** The installation and its version; nothing in a browser. */
    getAnalyticsContext: () => ask("get-analytics-context") as Promise<AnalyticsContext | undefined>,
    openBrowserWindow: (url: string) => send("open-browser-window", url),
    updateRoutingStatus: (status: TrayRoutingStatus) => send("update-routing-status", status),
    updateTicketAutoAssignment: (assignment: TrayTicketAutoAssignment) =>
      send("update-ticket-auto-assignment", assignment),
  };
}

export const desktopBridge = singleton(createDesktopBridge);
