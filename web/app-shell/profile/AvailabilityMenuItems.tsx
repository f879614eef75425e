/*
 * Provides the profile menu's switches for accepting chats and for the automatic assignment of
 * tickets. Each has a hook that joins the queries and the mutation into a few flags and a
 * `toggle`, and a component that turns these into the states of a `SwitchMenuItem`. A failed
 * update ends in an error toast. The ticket switch depends on a chain of queries: the account
 * gives the agent, and the agent gives the license.
 */
import { showToast } from "@/design-system/toast/toasts";
import { accountQuery } from "@/services/accounts/accounts.get";
import { routingStatusQuery, useSetRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { track } from "@/services/analytics/analytics.instance";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { useUpdateFernholtAgent } from "@/services/fernholt/agents/agents.update";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { SwitchMenuItem } from "./SwitchMenuItem";

const showError = (content: string) => void showToast({ kind: "error", content });

function useAcceptChatsToggle(canChange: boolean) {
  const email = accountQuery.useQuery().data?.email ?? "";
  // Without the permission the status isn't requested.
  const { data, isLoading } = routingStatusQuery.useQuery(email, { enabled: canChange });
  const { mutate, isPending } = useSetRoutingStatus({
    onError: () => showError("Failed to update accepting chats status"),
  });
  // An unknown status counts as off, also while it is loading.
  const isEnabled = data?.status === RoutingStatus.AcceptingChats;
  return {
    isEnabled,
    isUpdating: isLoading || isPending,
    toggle(): void {
      // Only turning on is tracked, and before the request is sent, so a refused change is counted
      // too.
      if (!isEnabled) track().startAcceptingChats({ placement: "profile_menu" });
      mutate({ data: { status: isEnabled ? RoutingStatus.NotAcceptingChats : RoutingStatus.AcceptingChats } });
    },
  };
}

export function AcceptChatsMenuItem() {
  const { hasPermission: canChange } = usePermissionState(Permission.ChangeAcceptingChats);
  const { isEnabled, isUpdating, toggle } = useAcceptChatsToggle(canChange);
  return (
    <SwitchMenuItem
      label="Accept chats"
      on={isEnabled}
      state={isUpdating ? "loading" : "regular"}
      disabled={!canChange}
      onChange={toggle}
    />
  );
}

function useTicketAutoAssignmentToggle() {
  const accountId = accountQuery.useQuery().data?.account_id ?? "";
  const { data: agent, isLoading: isAgentLoading } = fernholtAgentQuery.useQuery(accountId);
  // Until the agent is loaded the id would be the text "undefined", so the query has to wait.
  const license = licenseQuery.useQuery(String(agent?.licenseID), { enabled: agent !== undefined });
  const { mutate, isPending } = useUpdateFernholtAgent({
    onError: () => showError("Failed to update ticket auto-assignment"),
  });
  const isEnabled = agent?.autoassignment === true;
  // Agents may change this only if the license says so explicitly; a missing setting counts as no.
  const canChange = license.data?.settings?.autoassignmentManagedByAgents === true;
  return {
    isEnabled,
    canChange,
    isKnown: license.data !== undefined,
    isUpdating: isAgentLoading || license.isLoading || isPending,
    // Reached without the right to change as well, where it explains the refusal instead of
    // sending a request.
    toggle(): void {
      if (agent && canChange) mutate({ id: agent.ID, data: { autoassignment: !isEnabled } });
      else showError("Auto-assignment is managed by administrators");
    },
  };
}

export function TicketAutoAssignmentMenuItem() {
  const { isEnabled, canChange, isKnown, isUpdating, toggle } = useTicketAutoAssignmentToggle();
  // With a license that keeps the setting from agents, the state is "locked" but the entry isn't
  // disabled, so a click still reaches `toggle` and its message. Before the license is known the
  // entry is disabled, and no wrong reason can be shown.
  const restingState = isKnown && !canChange ? "locked" : "regular";
  return (
    <SwitchMenuItem
      label="Auto-assign tickets"
      on={isEnabled}
      state={isUpdating ? "loading" : restingState}
      disabled={!isKnown}
      onChange={toggle}
    />
  );
}
