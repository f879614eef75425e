/*
 * Keeps the routing status of agents, their away mark and the ids of the licence. Status and away
 * mark are stored apart: `routingStatuses` maps agent ids to statuses, while `awayAgentIds` is a
 * set, so changing one leaves the other as it was.
 */
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { getChoice, getFlag, getOptionalText } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import type { State } from "../../../workspace/state";
import { updateTeamStatuses } from "../../../workspace/team-status";
import type { Actions } from "../actions";
import { isAdmin } from "../permissions";

/** Who takes chats, and the account that they belong to. */
export const createStatusActions = (state: State): Actions => ({
  list_routing_statuses: () => [...state.workspace.routingStatuses].map(([agent_id, status]) => ({ agent_id, status })),

  set_routing_status(body, { agent, cause }) {
    const { routingStatuses } = state.workspace;
    // Ids are compared in lower case; without `agent_id` the caller is meant.
    const agentId = getOptionalText(body, "agent_id")?.toLowerCase() ?? agent.id;
    const status = getChoice(body, "status", Object.values(RoutingStatus));
    if (!routingStatuses.has(agentId)) throw notFound("Agent");
    // Everybody may set their own status. An unknown agent was already answered with "not found"
    // above, whoever asks.
    if (agentId !== agent.id && !isAdmin(agent)) {
      throw new ServiceError("authorization", "Only admins may change a teammate's status", { status: 403 });
    }
    routingStatuses.set(agentId, status);
    state.pushes.send("routing_status_set", { agent_id: agentId, status }, { cause });
    // Must follow the `set` above, so that the teams' statuses are worked out with the new value.
    updateTeamStatuses(state);
  },

  /** Who is away keeps the status, but gets no new chats. */
  set_away_status(body, { agent }) {
    const { awayAgentIds } = state.workspace;
    if (getFlag(body, "away")) awayAgentIds.add(agent.id);
    else awayAgentIds.delete(agent.id);
  },

  get_license_info: () => ({
    license_id: state.workspace.licenseId,
    organization_id: state.workspace.organization.organization_id,
  }),
});
