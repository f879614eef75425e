import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { type TicketingTeamChanges, ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

export const useUpdateTicketingTeam = createMutationHook({
  mutationFn: async ({ teamID, update }: { teamID: string; update: TicketingTeamChanges }) =>
    unwrap(ticketingTeamsClient().update(teamID, await ticketingTeams.record.rebase(teamID, update))),
  onSuccess: (team) => ticketingTeams.set(team.ID, team),
});

export const useBatchUpdateTicketingTeams = createMutationHook({
  mutationFn: ({ data }: { data: { ids: string[]; fields: TicketingTeamChanges } }) =>
    unwrap(ticketingTeamsClient().batchUpdate(data)),
  onSuccess(teams) {
    for (const team of teams) ticketingTeams.set(team.ID, team);
  },
});
