import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";

/** Takes back what the desktop host shows of the agent: the tray's entries and the number of unread conversations. */
export async function clearHostStatus(): Promise<void> {
  await desktopBridge().updateRoutingStatus({ agentId: null, status: null, canChangeStatus: false });
  await desktopBridge().updateTicketAutoAssignment({ agentId: null, enabled: null, canChange: false });
  await desktopBridge().updateBadge({ count: 0 });
}
