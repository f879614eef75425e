/*
 * Holds the cache keys of the agent list and single agents.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const fernholtAgentsKeys = {
  list: [FERNHOLT_API, "agents"],
  get: (id: string | null) => [FERNHOLT_API, "agents", id],
};
