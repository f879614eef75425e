import { useMemo } from "react";
import { Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";
import { fernholtAgentQuery, ME } from "../agents/agents.get";
import { ticketingTeams } from "./teams.list";

/** The teams that the signed-in agent is offered, by name: their own, or all for someone who manages teams. */
export function useGetAgentAssignedTicketTeams() {
  const { teamIDs } = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const allTeams = ticketingTeams.useSuspenseAll();
  const managesTeams = usePermission(Permission.ManageTicketingTeams);
  return useMemo(() => {
    const teams = allTeams
      .filter((team) => managesTeams || teamIDs.includes(team.ID))
      .sort((a, b) => a.name.localeCompare(b.name));
    return { ids: teams.map((team) => team.ID), teams, isSingleTeam: teams.length <= 1 };
  }, [allTeams, managesTeams, teamIDs]);
}
