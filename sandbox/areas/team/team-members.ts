import type { GroupMembership } from "@/services/configuration/configuration.types";
import type { Workspace } from "../../core/workspace";

/** Teams know their members; people and bots list their teams after them. */
export function listTeamsOfMembers({ agents, bots, teams }: Workspace): void {
  for (const member of [...agents, ...bots]) {
    member.groups = teams.flatMap(({ id, agent_priorities = {} }) => {
      const priority = agent_priorities[member.id];
      return priority ? { id, priority } : [];
    });
  }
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
