/*
 * Creates a team, then updates the cached teams and has the agents refreshed.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { fernholtAgentsQuery } from "../agents/agents.list";
import { type TicketingTeamChanges, ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

const createTeam = createListedOnce(ticketingTeams.list, {
  create: (team: TicketingTeamChanges) => unwrap(ticketingTeamsClient().create(team)),
  // The name alone decides whether a listed team is the requested one, whatever its members.
  isRequested: (made, { name }) => made.name === name,
  update: ({ ID }, team) => unwrap(ticketingTeamsClient().update(ID, team)),
});

export const useCreateTicketingTeam = createMutationHook({
  mutationFn: ({ create }: { create: TicketingTeamChanges }, attempt) => createTeam(create, attempt),
  // Agents carry the ids of their teams, so a new team can outdate them; the returned promise
  // covers both steps.
  onSuccess: (team) => Promise.all([ticketingTeams.add(team), fernholtAgentsQuery.invalidate()]),
});
