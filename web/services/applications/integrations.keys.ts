/**
 * Names the cache entries of the integrations directory.
 */
const ROOT = ["dps-api", "integrations"];

export const integrationsKeys = {
  list: [...ROOT, "list"],
  get: (slug: string | null) => [...ROOT, slug],
};
