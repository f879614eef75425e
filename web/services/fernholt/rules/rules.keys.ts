/*
 * Builds the cache keys of ticket rules; the list's key is a prefix of each rule's key.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const ticketRulesKeys = {
  list: [FERNHOLT_API, "rules"],
  get: (id: string | null) => [FERNHOLT_API, "rules", id],
};
