/*
 * Builds the cache keys of organization data; all start with the list's key, so a match by prefix
 * on the list covers every one of them.
 */
import { SSO } from "./accounts.keys";

export const organizationsKeys = {
  list: [SSO, "organizations"],
  get: (id: string | null) => [SSO, "organizations", id],
  getLoginMethods: (id: string) => [SSO, "organizations", "loginMethods", id],
  getSamlConfiguration: (id: string) => [SSO, "organizations", "getSamlConfiguration", id],
  getWhitelistedDomains: (id: string) => [SSO, "organizations", "whitelistedDomains", id],
};
