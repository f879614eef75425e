/*
 * Switches an agent's routing status and keeps what depends on it in step: the live map, the
 * history of periods, the push to clients and the teams' statuses. Teams come last because their
 * status is derived from the map.
 */
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import type { Backend } from "../../core/backend";
import type { Cause } from "../../core/pushes";
import { updateTeamStatuses } from "./team-status";

/**
 * Infinity sorts after every real timestamp, so an open period reaches past any moment compared
 * with it.
 */
export const ONGOING = Number.POSITIVE_INFINITY;

/** Changes an agent's status, and records the change for the reports on activity and availability. */
export function setRoutingStatus(backend: Backend, agentId: string, status: RoutingStatus, cause?: Cause): void {
  const { routingStatuses, statusPeriods } = backend.workspace;
  routingStatuses.set(agentId, status);
  const now = Date.now();
  const ongoing = statusPeriods.findLast((period) => period.agentId === agentId && period.to === ONGOING);
  // Closing at the same instant the next period opens leaves no gap or overlap. Going offline
  // closes a period without opening another.
  if (ongoing) ongoing.to = now;
  if (status !== "offline") statusPeriods.push({ agentId, status, from: now, to: ONGOING });
  backend.pushes.send("routing_status_set", { agent_id: agentId, status }, { cause });
  updateTeamStatuses(backend);
}
