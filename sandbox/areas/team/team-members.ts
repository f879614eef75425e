import type { GroupMembership } from "@/services/configuration/configuration.types";
import type { Workspace } from "../../core/workspace";
import { getTeamIds } from "./teammates";

/** Teams know their members; people and bots list their teams after them, and AI agents those of their bots. */
export function listTeamsOfMembers(workspace: Workspace): void {
  const { agents, aiAgents, bots, teams } = workspace;
  for (const member of [...agents, ...bots]) {
    member.groups = teams.flatMap(({ id, agent_priorities = {} }) => {
      const priority = agent_priorities[member.id];
      return priority ? { id, priority } : [];
    });
  }
  for (const aiAgent of aiAgents) aiAgent.teams = getTeamIds(workspace, aiAgent.platform_bot_id);
}

/** Replaces the team memberships of an agent or bot. */
export function setTeamsOfMember(workspace: Workspace, memberId: string, memberships: GroupMembership[]): void {
  for (const team of workspace.teams) {
    const { [memberId]: _, ...others } = team.agent_priorities ?? {};
    const priority = memberships.find(({ id }) => id === team.id)?.priority;
    team.agent_priorities = priority ? { ...others, [memberId]: priority } : others;
  }
  listTeamsOfMembers(workspace);
}
