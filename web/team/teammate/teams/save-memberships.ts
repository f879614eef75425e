import { difference, omit, union, without } from "es-toolkit";
import { Product } from "@/services/accounts/products/products";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";
import { withGroup } from "@/services/configuration/groups/group-members";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { useUpdateGroup } from "@/services/configuration/groups/groups.update";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useUpdateTicketingTeam } from "@/services/fernholt/teams/teams.update";
import { awaitAll } from "../../await-all";
import { canEditSettings, type EditorRights } from "../../roles/editor-rights";

// An update replaces a team's whole member list, so each team is read just before it is written.

export function useSaveChattingTeamMemberships(agentId: string) {
  const { mutateAsync: updateGroup } = useUpdateGroup();

  async function setMembership(teamId: string, isMember: boolean): Promise<void> {
    const { id, agent_priorities: members = {} } = await groupQuery.fetch(teamId);
    const agent_priorities = isMember ? { [agentId]: GroupAgentPriority.Normal, ...members } : omit(members, [agentId]);
    await updateGroup({ id, agent_priorities });
    // The mutation does this too, but only after it has resolved.
    agentQuery.update(agentId, (agent) => withGroup(agent, id, agent_priorities));
  }

  return async (startingIds: string[], newIds: string[]): Promise<void> => {
    await awaitAll([
      ...difference(newIds, startingIds).map((id) => setMembership(id, true)),
      ...difference(startingIds, newIds).map((id) => setMembership(id, false)),
    ]);
  };
}

export function useSaveTicketingTeamMemberships(accountId: string, editorRights: EditorRights) {
  const { mutateAsync: updateTeam } = useUpdateTicketingTeam();

  async function setMembership(teamID: string, isMember: boolean): Promise<void> {
    const toggle = (ids: string[], id: string) => (isMember ? union(ids, [id]) : without(ids, id));
    const { agentIDs } = await ticketingTeams.record.fetch(teamID);
    if (agentIDs.includes(accountId) !== isMember) {
      await updateTeam({ teamID, update: { agentIDs: toggle(agentIDs, accountId) } });
    }
    await fernholtAgentQuery.update(accountId, (agent) => ({ ...agent, teamIDs: toggle(agent.teamIDs, teamID) }));
  }

  return async (startingIds: string[], newIds: string[]): Promise<void> => {
    if (!canEditSettings(editorRights, Product.Fernholt)) {
      throw new Error("User does not have permission to edit ticket teams.");
    }
    // Additions come first, so that a teammate who changes teams is never without one.
    await awaitAll(difference(newIds, startingIds).map((id) => setMembership(id, true)));
    await awaitAll(difference(startingIds, newIds).map((id) => setMembership(id, false)));
  };
}
