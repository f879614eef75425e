/*
 * Saves changes of team membership by comparing the ids from before and after an edit, with one
 * update per team joined or left. After each update the cached agent is adjusted too, so that a
 * page reading it sees the new teams. Both hooks return a function that takes the starting ids
 * first; swapping the arguments would turn joins into leaves.
 */
import { difference, union, without } from "es-toolkit";
import { Product } from "@/services/accounts/products/products";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";
import { withGroup } from "@/services/configuration/groups/group-members";
import { useUpdateGroup } from "@/services/configuration/groups/groups.update";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { useUpdateTicketingTeam } from "@/services/fernholt/teams/teams.update";
import { awaitAll } from "../../await-all";
import { canEditSettings, type EditorRights } from "../../roles/editor-rights";

export function useSaveChattingTeamMemberships(agentId: string) {
  const { mutateAsync: updateGroup } = useUpdateGroup();

  async function setMembership(teamId: string, isMember: boolean): Promise<void> {
    // The form keeps ids as strings, while groups are identified by number.
    const id = Number(teamId);
    const membership = { [agentId]: GroupAgentPriority.Normal };
    // Joining goes from no entry to one for this agent, leaving the other way round. Other members
    // aren't mentioned in the update.
    const [before, after] = isMember ? [{}, membership] : [membership, {}];
    await updateGroup({ id, agent_priorities: after, opened: { agent_priorities: before } });
    // The mutation does this too, but only after it has resolved.
    agentQuery.update(agentId, (agent) => withGroup(agent, id, after));
  }

  // From "1", "2" to "2", "3", team 3 is joined and team 1 left, while team 2 gets no request.
  // Unlike with ticket teams, joins and leaves are started together.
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
    const membership = { [accountId]: false };
    const [before, after] = isMember ? [{}, membership] : [membership, {}];
    await updateTeam({ teamID, update: { members: after }, opened: { members: before } });
    await fernholtAgentQuery.update(accountId, (agent) => ({
      ...agent,
      teamIDs: isMember ? union(agent.teamIDs, [teamID]) : without(agent.teamIDs, teamID),
    }));
  }

  return async (startingIds: string[], newIds: string[]): Promise<void> => {
    // Thrown before any request is sent, so a refused save changes no team.
    if (!canEditSettings(editorRights, Product.Fernholt)) {
      throw new Error("User does not have permission to edit ticket teams.");
    }
    // Additions come first, so that a teammate who changes teams is never without one.
    await awaitAll(difference(newIds, startingIds).map((id) => setMembership(id, true)));
    // Starts only once the joins have resolved; if waiting for them throws, no team is left.
    await awaitAll(difference(startingIds, newIds).map((id) => setMembership(id, false)));
  };
}
