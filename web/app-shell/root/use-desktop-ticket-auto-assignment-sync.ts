/*
 * Reports the agent's ticket auto-assignment to the desktop app and takes changes from there back
 * to the service. The data loads in a chain, as the account gives the id for the agent and the
 * agent gives the id of the license. Only that license says whether agents may change the setting
 * themselves.
 */
import { useEffect, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { useLatest } from "@/foundation/react/use-latest";
import { accountQuery } from "@/services/accounts/accounts.get";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { useUpdateFernholtAgent } from "@/services/fernholt/agents/agents.update";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { createLatestRequest } from "./latest-request";

function useHelpDeskMembership(): boolean {
  // All three hooks are called before the results are combined, because joining the calls with &&
  // would skip some and break React's order of hooks.
  const permissions = [
    usePermissionState(Permission.TicketingModuleActivation),
    usePermissionState(Permission.TicketingModuleMembership),
    usePermissionState(Permission.TicketingModuleAccess),
  ];
  return permissions.every(({ hasPermission }) => hasPermission);
}

/** Keeps the tray's "Auto-Assign Tickets" and the agent's own setting in sync. */
export function useDesktopTicketAutoAssignmentSync() {
  const isMember = useHelpDeskMembership();
  const { account_id: id = "", email = "" } = accountQuery.useQuery().data ?? {};
  const isOn = desktopBridge().isEnabled() && isMember && id !== "";
  const { data: agent } = fernholtAgentQuery.useQuery(id, { enabled: isOn });
  // Without an agent the key would be the string "undefined", so the query stays disabled until
  // there is one.
  const { data: license } = licenseQuery.useQuery(String(agent?.licenseID), { enabled: isOn && agent !== undefined });
  // While the license is loading this is false, and the desktop gets the cleared report.
  const canChange = isOn && license?.settings?.autoassignmentManagedByAgents === true;
  const enabled = agent?.autoassignment;
  const { mutateAsync } = useUpdateFernholtAgent();

  useEffect(() => {
    const isKnown = canChange && enabled !== undefined;
    const report = { agentId: email.toLowerCase(), enabled, canChange };
    const cleared = { agentId: null, enabled: null, canChange: false };
    // Repeating enabled gives the report the type narrowed by isKnown, without undefined.
    void desktopBridge().updateTicketAutoAssignment(isKnown ? { ...report, enabled } : cleared);
  }, [email, canChange, enabled]);

  const setAutoAssignment = useLatest(async (autoassignment: boolean) => {
    if (fernholtAgentQuery.read(id)?.autoassignment === autoassignment) return;
    try {
      // A caught failure lets the queue go on to a value that is waiting.
      await mutateAsync({ id, data: { autoassignment } });
    } catch {
      showToast({ kind: "error", content: "Failed to update ticket auto-assignment" });
    }
  });
  const [request] = useState(() => createLatestRequest((next: boolean) => setAutoAssignment.current(next)));

  return {
    async requestTicketAutoAssignment(next: boolean): Promise<void> {
      // If another change is running, this resolves at once and leaves the value waiting.
      if (canChange && agent) await request(next);
    },
  };
}
