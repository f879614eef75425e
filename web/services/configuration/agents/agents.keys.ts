/*
 * Builds the agents' cache keys; the list's key is a prefix of each single agent's.
 */
import { CONFIGURATION_API } from "../configuration-api.constants";

export const agentsKeys = {
  list: [CONFIGURATION_API, "agents"],
  get: (id: string | null) => [CONFIGURATION_API, "agents", id],
};
