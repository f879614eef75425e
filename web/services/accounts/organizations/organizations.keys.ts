/*
 * Builds the cache keys of organization data, all starting with the list's key. Data of the
 * signed-in account's organization is filed under the id that the caller passes, so `MY` and the
 * real id make separate entries.
 */
import { SSO } from "../accounts.keys";

export const organizationsKeys = {
  list: [SSO, "organizations"],
  get: (id: string | null) => [SSO, "organizations", id],
  getLoginMethods: (id: string) => [SSO, "organizations", "loginMethods", id],
  getSamlConfiguration: (id: string) => [SSO, "organizations", "getSamlConfiguration", id],
  // Each domain that is looked up has an entry of its own.
  getDomainAvailability: (domain: string) => [SSO, "organizations", "domainAvailability", domain],
  getWhitelistedDomains: (id: string) => [SSO, "organizations", "whitelistedDomains", id],
};
