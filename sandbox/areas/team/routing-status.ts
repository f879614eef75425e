import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import type { Workspace } from "../../core/workspace";

export const ONGOING = Number.POSITIVE_INFINITY;

/** Changes an agent's status, and records the change for the reports on activity and availability. */
export function setRoutingStatus(
  { routingStatuses, statusPeriods }: Workspace,
  agentId: string,
  status: RoutingStatus,
) {
  routingStatuses.set(agentId, status);
  const now = Date.now();
  const ongoing = statusPeriods.findLast((period) => period.agentId === agentId && period.to === ONGOING);
  if (ongoing) ongoing.to = now;
  if (status !== "offline") statusPeriods.push({ agentId, status, from: now, to: ONGOING });
}
