/*
 * Answers questions about the agents' routing statuses and the license, and lets a status be
 * changed. Statuses live in one map of the workspace, keyed by agent id, and a change is written
 * there before it is pushed to the connected clients.
 */
import { getChoice, getFlag, getOptionalText } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import type { State } from "../../../workspace/state";
import { ROUTING_STATUSES } from "../../../workspace/workspace.types";
import type { Actions } from "../actions";

const ADMIN_ROLES = ["owner", "viceowner", "administrator"];

/** Who takes chats, and the account that they belong to. */
export const createAgentActions = (state: State): Actions => ({
  list_routing_statuses: () => [...state.workspace.routingStatuses].map(([agent_id, status]) => ({ agent_id, status })),

  set_routing_status(body, { agent, cause }) {
    const { routingStatuses } = state.workspace;
    // Without an `agent_id` the caller changes their own status. A given id is lowercased, since
    // it is compared with the map's keys as it stands.
    const agentId = getOptionalText(body, "agent_id")?.toLowerCase() ?? agent.id;
    const status = getChoice(body, "status", ROUTING_STATUSES);
    // An unknown agent is reported before the role is looked at, so a non-admin gets "not found"
    // for it too.
    if (!routingStatuses.has(agentId)) throw notFound("Agent");
    if (agentId !== agent.id && !ADMIN_ROLES.includes(agent.role)) {
      throw new ServiceError("authorization", "Only admins may change a teammate's status", { status: 403 });
    }
    routingStatuses.set(agentId, status);
    state.pushes.send("routing_status_set", { agent_id: agentId, status }, { cause });
  },

  set_away_status(body) {
    getFlag(body, "away");
  },

  get_license_info: () => ({
    license_id: state.workspace.licenseId,
    organization_id: state.workspace.organization.organization_id,
  }),
});
