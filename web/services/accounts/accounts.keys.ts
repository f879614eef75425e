/** First element of every cache key of the accounts service. */
export const SSO = "sso";

/**
 * `externalIdentities` and `organizationSettings` extend the key of `get`, so removing an account
 * by that prefix removes them too. The "mfa" and "password" keys put the id last and stay.
 */
export const accountsKeys = {
  list: [SSO, "accounts"],
  get: (id: string | null) => [SSO, "accounts", id],
  getCountry: () => [SSO, "accounts", "country"],
  externalIdentities: (id: string) => [SSO, "accounts", id, "external-identities"],
  getMfa: (id: string) => [SSO, "accounts", "mfa", id],
  getIsPasswordResettable: (id: string) => [SSO, "accounts", "password", id],
  organizationSettings: (id: string, organizationId: string) => [SSO, "accounts", id, "settings", organizationId],
};
