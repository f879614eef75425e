/*
 * Caches the teams and keeps them current through socket pushes.
 */
import { createRecordCollection } from "../create-record-collection";
import type { TicketingTeam } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { ticketingTeamsClient } from "./teams.instance";
import { ticketingTeamsKeys } from "./teams.keys";

export const ticketingTeams = createRecordCollection<TicketingTeam>({
  keys: ticketingTeamsKeys,
  getClient: ticketingTeamsClient,
  freshness: "pushed",
});

// Runs on import, so pushes for teams have no handler until something loads this module.
followRecords("teams", ticketingTeams);
