import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { fernholtAgentsQuery } from "../agents/agents.list";
import { type TicketingTeamChanges, ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

const createTeam = createListedOnce(
  ticketingTeams.list,
  (team: TicketingTeamChanges) => unwrap(ticketingTeamsClient().create(team)),
  (made, { name }) => made.name === name,
);

export const useCreateTicketingTeam = createMutationHook({
  mutationFn: ({ create }: { create: TicketingTeamChanges }) => createTeam(create),
  onSuccess: (team) => Promise.all([ticketingTeams.add(team), fernholtAgentsQuery.invalidate()]),
});
