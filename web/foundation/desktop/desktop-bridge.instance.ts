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

/** The page's way to the desktop application around it. In a browser every request does nothing. */
export function createDesktopBridge() {
  async function send(channel: string, payload?: unknown): Promise<void> {
    try {
      await globalThis.hostBridge?.sendRequest(channel, payload);
    } catch (error) {
      console.warn(`IPC request failed for channel "${channel}":`, error);
    }
  }
  return {
    isEnabled: () => globalThis.hostBridge !== undefined,
    openBrowserWindow: (url: string) => send("open-browser-window", url),
    updateRoutingStatus: (status: TrayRoutingStatus) => send("update-routing-status", status),
    updateTicketAutoAssignment: (assignment: TrayTicketAutoAssignment) =>
      send("update-ticket-auto-assignment", assignment),
  };
}

export const desktopBridge = singleton(createDesktopBridge);
