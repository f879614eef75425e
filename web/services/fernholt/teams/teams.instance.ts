/*
 * Provides the shared client for teams, adding a batch update to the usual record requests.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketingTeam } from "../help-desk.types";

export type TicketingTeamChanges = Partial<Omit<TicketingTeam, "ID" | "updatedAt">>;

export const ticketingTeamsClient = singleton(() => {
  const client = createFernholtClient("teams");
  return {
    ...createRecordRequests<TicketingTeam, TicketingTeamChanges>(client),
    // Applies one set of fields to all the given teams and returns a list of teams.
    batchUpdate: (json: { ids: string[]; fields: TicketingTeamChanges }) => client.patch<TicketingTeam[]>("", { json }),
  };
});
