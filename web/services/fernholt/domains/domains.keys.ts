/*
 * Builds the cache keys of the e-mail domains; the others start with the list's key, so a prefix
 * match on it covers them too.
 */
import { FERNHOLT_API } from "../fernholt-api.constants";

export const domainsKeys = {
  list: [FERNHOLT_API, "domains"],
  get: (id: string | null) => [FERNHOLT_API, "domains", id],
  checkAvailability: (name: string) => [FERNHOLT_API, "domains", "check-availability", name],
};
