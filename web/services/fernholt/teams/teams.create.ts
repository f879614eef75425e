import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { fernholtAgentsQuery } from "../agents/agents.list";
import { type TicketingTeamChanges, ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

export const useCreateTicketingTeam = createMutationHook({
  mutationFn: ({ create }: { create: TicketingTeamChanges }) => unwrap(ticketingTeamsClient().create(create)),
  onSuccess: (team) => Promise.all([ticketingTeams.add(team), fernholtAgentsQuery.invalidate()]),
});
