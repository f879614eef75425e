/*
 * Builds the rows of the ticketing teams by joining three sources: teams, agents and the
 * organization's license. Membership is worked out from the agents, since each of them lists their
 * teams, and the license tells which team is the default. The resulting assignments map carries
 * both who is a member (its keys) and who is switched on (its values).
 */
import { usePrefetchQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useParams } from "react-router";
import { getAgentDisplayName, hasAssignableRole } from "@/people/pickers/agent-options";
import { fernholtAgentsQuery, useSuspenseFernholtAgents } from "@/services/fernholt/agents/agents.list";
import type { FernholtAgent, TicketingTeam } from "@/services/fernholt/help-desk.types";
import { licensesQuery, useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { TeamRow } from "../list/TeamsTable";
import { sortByName, type TeamMember } from "../team-member";

/** Whether each member, by agent id, gets the team's tickets by auto-assignment. */
export type Assignments = Record<string, boolean>;

export interface TicketingTeamRow extends TeamRow {
  record: TicketingTeam;
  assignments: Assignments;
  /** How many members really get them. */
  autoAssignedCount: number;
}

/** Why tickets can't be auto-assigned to somebody in any team. */
export function findAutoAssignObstacle(agent: FernholtAgent): string | undefined {
  // The role is checked first, so a viewer gets this reason even if their own auto-assignment is
  // off too.
  if (!hasAssignableRole(agent)) return "Viewers can't get tickets.";
  return agent.autoassignment ? undefined : "Off in their ticket settings.";
}

export const toTeamMember = (agent: FernholtAgent): TeamMember => ({
  id: agent.ID,
  accountId: agent.accountID,
  name: getAgentDisplayName(agent),
  email: agent.email,
  avatar: agent.avatar,
});

/** An agent who only gets the team's tickets by auto-assignment counts as a member too. */
function getAssignments(agents: readonly FernholtAgent[], teamId: string): Assignments {
  return Object.fromEntries(
    agents.flatMap(({ ID, teamIDs, autoassignmentTeamIDs = [] }) => {
      // For team t1, an agent with teamIDs [t1] alone maps to false, one with
      // autoassignmentTeamIDs [t1] to true, and one with neither gets no key.
      const isAutoAssigned = autoassignmentTeamIDs.includes(teamId);
      return isAutoAssigned || teamIDs.includes(teamId) ? [[ID, isAutoAssigned]] : [];
    }),
  );
}

export function useTicketingTeams(): TicketingTeamRow[] {
  // Side by side, before the first of them suspends.
  usePrefetchQuery(fernholtAgentsQuery.options);
  usePrefetchQuery(licensesQuery.options);
  const teams = ticketingTeams.useSuspenseAll();
  const agents = useSuspenseFernholtAgents();
  const { defaultTeamID } = useOrganizationLicense();
  // Rows keep their identity until the teams, agents or default team change, so renders for other
  // reasons don't repeat the join.
  return useMemo(
    () =>
      teams.map((record) => {
        const assignments = getAssignments(agents, record.ID);
        // Filtering by key keeps switched-off members in the list. `autoAssignedCount` below also
        // needs a true flag and no obstacle, so it can't exceed the number of members.
        const members = sortByName(agents.filter(({ ID }) => ID in assignments).map(toTeamMember));
        return {
          id: record.ID,
          name: record.name,
          isDefault: record.ID === defaultTeamID,
          members,
          assignments,
          autoAssignedCount: agents.filter((agent) => assignments[agent.ID] && !findAutoAssignObstacle(agent)).length,
          record,
        };
      }),
    [teams, agents, defaultTeamID],
  );
}

/**
 * Undefined on routes without a team id. Lowercasing lets an address typed in capitals find its
 * team.
 */
export const useTicketingTeamId = (): string | undefined => useParams().teamId?.toLowerCase();
