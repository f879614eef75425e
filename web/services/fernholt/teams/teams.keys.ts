/*
 * Builds the teams' cache keys, a record's key extending the list's.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const ticketingTeamsKeys = {
  list: [FERNHOLT_API, "teams"],
  get: (id: string | null) => [FERNHOLT_API, "teams", id],
};
