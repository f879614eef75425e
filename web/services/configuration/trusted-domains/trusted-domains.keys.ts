/*
 * Keys for the cached lists and the mutations on them. The last element alone tells them apart.
 */
import { CONFIGURATION_API } from "../configuration-api.constants";

export const trustedDomainsKeys = {
  list: [CONFIGURATION_API, "trusted-domains", "list"],
  visitorDomains: [CONFIGURATION_API, "trusted-domains", "visitor-domains"],
  add: [CONFIGURATION_API, "trusted-domains", "add"],
  delete: [CONFIGURATION_API, "trusted-domains", "delete"],
};
