/*
 * Sets up the team's part of the workspace, either with the full sample or, for a new business,
 * with its owner alone. createSample builds the data; populate then fills in what is derived from
 * it, namely memberships listed on each member and team statuses.
 */
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import type { BotAgent, ChattingTeam, ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { AreaState } from "../../core/workspace";
import { Agent, BOTS, createAgents, createRoutingStatuses, createTeams, Team } from "./sample";
import { listTeamsOfMembers } from "./team-members";
import { countTeamStatuses } from "./team-status";

interface TeamData {
  /** The agent that the control API uses when a call names none. */
  mainAgentId: string;
  /** The business's id in the chat services. */
  licenseId: number;
  agents: ConfigurationAgent[];
  bots: BotAgent[];
  teams: ChattingTeam[];
  /**
   * Starts at 3, the highest sample id, and keeps that value for a new business, though General
   * (0) is its one team.
   */
  lastTeamId: number;
  routingStatuses: Map<string, RoutingStatus>;
  awayAgentIds: Set<string>;
}

/**
 * Merges these fields into the shared Workspace type, so other areas can read them with type
 * checks.
 */
declare module "../../core/workspace" {
  interface Workspace extends TeamData {}
}

/**
 * Works on copies and replaces the General team's members too; otherwise the team would still name
 * agents and bots that are gone.
 */
function keepOnlyOwner(team: TeamData): TeamData {
  const { mainAgentId, agents, teams } = team;
  const agent_priorities = { [mainAgentId]: "normal" } as const;
  return {
    ...team,
    agents: agents
      .filter(({ id }) => id === mainAgentId)
      .map((founder) => ({ ...founder, job_title: "", work_scheduler: undefined })),
    bots: [],
    teams: teams.filter(({ id }) => id === Team.General).map((general) => ({ ...general, agent_priorities })),
    routingStatuses: new Map([[mainAgentId, "accepting_chats"]]),
  };
}

export const state: AreaState<TeamData> = {
  createSample({ isNew }) {
    const team: TeamData = {
      mainAgentId: Agent.Nora,
      licenseId: 14_802_977,
      agents: createAgents(),
      bots: structuredClone(BOTS),
      teams: createTeams(),
      lastTeamId: Math.max(...Object.values(Team)),
      routingStatuses: createRoutingStatuses(),
      awayAgentIds: new Set(),
    };
    return isNew ? keepOnlyOwner(team) : team;
  },
  populate(workspace) {
    // Needs the assembled workspace, because it also reads the AI agents, which aren't part of
    // TeamData.
    listTeamsOfMembers(workspace);
    // Replaces the "online" that each team starts with. The returned changes are dropped, so
    // nothing is pushed.
    countTeamStatuses(workspace);
  },
};
