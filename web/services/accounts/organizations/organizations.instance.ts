/*
 * Wraps the `organizations` resource of the accounts service in typed calls that share one API
 * client. Some take an organization's id, while login methods, SAML, domains and products are
 * bound to the signed-in account's organization by a fixed `my` path. Results come back raw, for
 * callers to unwrap.
 */
import { singleton } from "@/foundation/config/singleton";
import type { CallOptions } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createSsoApiClient } from "../create-sso-api-client";
import type { Organization, OrganizationLoginMethod, SamlConfiguration } from "./organizations.types";

/**
 * The id is left out because it travels in the path and isn't up for change.
 */
export type OrganizationChanges = Partial<Omit<Organization, "organization_id">>;

/** The organization of the signed-in account. */
export const MY = "my";

export const organizationsClient = singleton(() => {
  const client = createSsoApiClient("organizations");
  return {
    list: () => client.get<Organization[]>(""),
    get: (id: string = MY, options?: Pick<CallOptions, "suppressAuthEvents">) =>
      client.get<Organization>(pathSegment(id), options),
    create: (json: unknown) => client.post<Organization>("", { json }),
    update: (id: string, json: OrganizationChanges) => client.patch<Organization>(pathSegment(id), { json }),
    getLoginMethods: () => client.get<OrganizationLoginMethod[]>("my/login_methods"),
    setLoginMethod: (json: OrganizationLoginMethod) => client.post("my/login_methods", { json, kind: "change" }),
    // Takes an entry as the list returns it, but only its method goes into the path.
    deleteLoginMethod: ({ login_method }: OrganizationLoginMethod) =>
      client.delete(`my/login_methods/${pathSegment(login_method)}`),
    getSamlConfiguration: () => client.get<SamlConfiguration>("my/saml"),
    createSamlConfiguration: (json: SamlConfiguration) =>
      client.post<SamlConfiguration>("my/saml", { json, kind: "change" }),
    // The type asks for a full configuration although this is a PATCH, so callers merge their
    // changes into the stored one first.
    updateSamlConfiguration: (json: SamlConfiguration) => client.patch<SamlConfiguration>("my/saml", { json }),
    deleteSamlConfiguration: () => client.delete("my/saml"),
    getWhitelistedDomains: () => client.get<{ domain: string }[]>("my/domains"),
    // `URLSearchParams` escapes the domain, so that a character such as "&" can't cut the value
    // short: "a&b" is sent as `domain=a%26b`.
    getDomainAvailability: (domain: string) =>
      client.get<{ available: boolean }>(`my/domains/available?${new URLSearchParams({ domain })}`),
    addWhitelistedDomain: (json: { domain: string }) => client.post("my/domains", { json, kind: "change" }),
    deleteWhitelistedDomain: (domain: string) => client.delete(`my/domains/${pathSegment(domain)}`),
    activateProduct: (json: unknown) => client.post("my/products", { json, kind: "change" }),
    // Posts to an action on the products, named after the colon, and sends no body.
    uninstallZideVaz: () => client.post("my/products:uninstall_ruxo_app"),
  };
});
