/*
 * Answers lookups of agents, bots and teams straight from the workspace in the shared state.
 * Nothing here writes, lists come back whole, and a lookup by an id that matches nothing ends in a
 * not-found error.
 */
import deployment from "@/foundation/config/deployment.json";
import { getOptionalFlag, getText } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";

/** Teammates, bots and teams, for reading. */
export const createTeamActions = (state: State): Actions => ({
  list_agents: () => state.workspace.agents,
  get_agent(body) {
    // The wanted id is lowercased but the stored one is compared as it is, so an agent stored with
    // capitals in its id could not be found here.
    const id = getText(body, "id").toLowerCase();
    const agent = state.workspace.agents.find((candidate) => candidate.id === id);
    if (!agent) throw notFound("Agent");
    return agent;
  },

  /** Without `all`, only the bots of outside applications. */
  list_bots(body) {
    const { bots } = state.workspace;
    if (getOptionalFlag(body, "all")) return bots;
    const { aiAgent, internalBots } = deployment.config;
    const own = [aiAgent.aiAgentOwnerClientId, internalBots.workflowsClientId];
    return bots.filter(({ owner_client_id }) => !own.includes(owner_client_id));
  },
  get_bot(body) {
    const bot = state.workspace.bots.find(({ id }) => id === getText(body, "id"));
    if (!bot) throw notFound("Bot");
    return bot;
  },

  list_groups: () => state.workspace.teams,
  get_group(body) {
    // Compared strictly and without a check beforehand, so a missing id or one of another type
    // ends in the same 404.
    const team = state.workspace.teams.find(({ id }) => id === body.id);
    if (!team) throw new ServiceError("group_not_found", "Group not found", { status: 404 });
    return team;
  },
});
