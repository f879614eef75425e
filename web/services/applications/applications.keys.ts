/**
 * Names the cache entries of applications. Lists and records share their first two parts;
 * instances don't.
 */
const DPS_API = "dps-api";

export const applicationsKeys = {
  listInstalled: [DPS_API, "applications", "installed"],
  listPublished: [DPS_API, "applications", "published"],
  get: (id: string | null) => [DPS_API, "applications", id],
  getInstance: (id: string) => [DPS_API, "applications-instance", id],
};
