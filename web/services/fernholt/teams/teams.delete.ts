/*
 * Deletes a team on the server, then drops it from the cache.
 */
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { fernholtAgentsQuery } from "../agents/agents.list";
import { ticketingTeamsClient } from "./teams.instance";
import { ticketingTeams } from "./teams.list";

export const useDeleteTicketingTeam = createMutationHook({
  mutationFn: (teamID: string) => unwrapDeletion(ticketingTeamsClient().delete(teamID)),
  onSuccess(_, teamID) {
    ticketingTeams.remove(teamID);
    // Agents may still name the deleted team; their refresh isn't waited for.
    void fernholtAgentsQuery.invalidate();
  },
});
