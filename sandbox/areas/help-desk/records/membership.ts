/*
 * Keeps the two copies of each membership in step, one sync function per direction. Both compute
 * the wanted lists with `withId`, which hands back the same array if nothing has to change, so
 * comparing references is enough to skip needless updates and pushes. They write through
 * `updateRecord` and don't call each other, so a change can't bounce back.
 */
import { xor } from "es-toolkit";
import type { FernholtAgent, TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import { releaseTickets } from "../tickets/release-tickets";
import { updateRecord } from "./records";

// Membership and auto-assignment are stored in both the team and the agent, so a change of one is copied to the other.
// Whoever leaves a team, or tickets altogether, leaves theirs to the others.

const withId = (ids: string[], id: string, isListed: boolean) => (ids.includes(id) === isListed ? ids : xor(ids, [id]));

export function syncAgentsWithTeam(
  backend: Backend,
  { ID, agentIDs, autoassignmentAgentIDs }: Pick<TicketingTeam, "ID" | "agentIDs" | "autoassignmentAgentIDs">,
): void {
  for (const agent of backend.workspace.helpDesk.records.agents) {
    const isMember = agentIDs.includes(agent.ID);
    const { teamIDs: before, autoassignmentTeamIDs: assignedBefore = [] } = agent;
    const teamIDs = withId(before, ID, isMember);
    // Auto-assignment needs membership too: an agent listed only in `autoassignmentAgentIDs`
    // doesn't get the team here.
    const autoassignmentTeamIDs = withId(assignedBefore, ID, isMember && autoassignmentAgentIDs.includes(agent.ID));
    if (teamIDs !== before || autoassignmentTeamIDs !== assignedBefore)
      updateRecord(backend, "agents", agent, { teamIDs, autoassignmentTeamIDs });
    // `before` still holds the old list, as the update replaces the array instead of changing it.
    if (teamIDs.length < before.length) releaseTickets(backend, agent.ID);
  }
}

export function syncTeamsWithAgent(
  backend: Backend,
  { ID, teamIDs, autoassignmentTeamIDs = [] }: Pick<FernholtAgent, "ID" | "teamIDs" | "autoassignmentTeamIDs">,
): void {
  for (const team of backend.workspace.helpDesk.records.teams) {
    const agentIDs = withId(team.agentIDs, ID, teamIDs.includes(team.ID));
    const autoassignmentAgentIDs = withId(team.autoassignmentAgentIDs, ID, autoassignmentTeamIDs.includes(team.ID));
    if (agentIDs !== team.agentIDs || autoassignmentAgentIDs !== team.autoassignmentAgentIDs)
      updateRecord(backend, "teams", team, { agentIDs, autoassignmentAgentIDs });
  }
  // Runs last, when the teams' lists already show the new membership.
  releaseTickets(backend, ID);
}
