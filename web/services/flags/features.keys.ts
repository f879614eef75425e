/**
 * Builds the cache keys of feature flags, each flag's key extending the list's.
 */
export const featuresKeys = {
  list: ["feature-control-api", "features"],
  get: (name: string) => ["feature-control-api", "features", name],
};
