/*
 * Wraps four configuration endpoints for trusted domains, all of them POST requests through one
 * shared client. The methods hand back the client's raw result, so the queries and mutations pass
 * it through `unwrap` or `unwrapDeletion`.
 */
import { singleton } from "@/foundation/config/singleton";
import { CONFIGURATION_PREFIX_3_6 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { TrustedDomain } from "./trusted-domains.types";

export const trustedDomainsClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    list: () => client.post<TrustedDomain[]>("list_trusted_domains", { json: {} }),
    add: (domain: string) => client.post<TrustedDomain>("add_trusted_domain", { json: { domain }, kind: "change" }),
    delete: (domain: string) => client.post("delete_trusted_domain", { json: { domain } }),
    // The queries pass both bounds as ISO timestamps.
    listVisitorDomains: (filters: { from: string; to: string }) =>
      client.post<string[]>("list_visitor_domains", { json: { filters } }),
  };
});
