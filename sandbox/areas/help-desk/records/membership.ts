import { xor } from "es-toolkit";
import type { FernholtAgent, TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import { updateRecord } from "./records";

// Membership is stored in both the team and the agent, so a change of one is copied to the other.

export function syncAgentsWithTeam(backend: Backend, { ID, agentIDs }: Pick<TicketingTeam, "ID" | "agentIDs">): void {
  for (const agent of backend.workspace.helpDesk.records.agents) {
    if (agent.teamIDs.includes(ID) === agentIDs.includes(agent.ID)) continue;
    updateRecord(backend, "agents", agent, { teamIDs: xor(agent.teamIDs, [ID]) });
  }
}

export function syncTeamsWithAgent(backend: Backend, { ID, teamIDs }: Pick<FernholtAgent, "ID" | "teamIDs">): void {
  for (const team of backend.workspace.helpDesk.records.teams) {
    if (team.agentIDs.includes(ID) === teamIDs.includes(team.ID)) continue;
    updateRecord(backend, "teams", team, { agentIDs: xor(team.agentIDs, [ID]) });
  }
}
