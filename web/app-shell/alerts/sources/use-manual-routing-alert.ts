/*
 * Finds the enabled AI agents that serve at least one manually routed team and folds them into a
 * single alert. The teams of those agents decide which routing information is requested, and each
 * agent's own teams are then matched against the answer. That gives one record for each agent,
 * which is also the unit of dismissal, so closing the alert dismisses every record it stood for.
 */
import { intersection, uniq } from "es-toolkit";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useRouter } from "@/routing/use-router";
import { useManualRoutingInfo } from "@/services/ai-agents/readiness/use-manual-routing-info";
import { Permission } from "@/services/permissions/permissions";
import type { GlobalAlert } from "../global-alert";
import type { AlertInput } from "../use-global-alerts";
import { selectIsManualRoutingAlertDismissed, useManualRoutingAlertStore } from "./manual-routing-alert-store";

/** An AI agent is on, but gets no chats from teams that leave them to be picked up by hand. */
export function useManualRoutingAlert({ can, aiAgents = [] }: AlertInput): GlobalAlert {
  const router = useRouter();
  const { chattingTeams } = useTeamManagementPaths();
  const store = useManualRoutingAlertStore();
  // Without the permission the list is empty, which hides the alert while the hooks still run in
  // the same order.
  const agents = can(Permission.ManageChattingTeams) ? aiAgents.filter(({ enabled }) => enabled) : [];
  const { manualRoutingGroupIds } = useManualRoutingInfo(uniq(agents.flatMap(({ teams }) => teams)));
  // An agent in teams 1 and 2, with 2 and 3 routed by hand, yields a record with group 2 alone.
  const alerts = agents
    .map(({ id, teams }) => ({
      agentId: id,
      manualRoutingGroupIds: intersection(teams, manualRoutingGroupIds),
    }))
    .filter((alert) => alert.manualRoutingGroupIds.length > 0 && !selectIsManualRoutingAlertDismissed(alert)(store));
  return {
    id: "manual-routing",
    kind: "warning",
    content: "Your AI Agent can't receive chats in teams with manual chat assignment.",
    isVisible: alerts.length > 0,
    primaryCta: { label: "Go to Teams", page: chattingTeams, onClick: () => void router.navigate(chattingTeams) },
    closeButton: { onClick: () => alerts.forEach(store.dismissAlert) },
  };
}
