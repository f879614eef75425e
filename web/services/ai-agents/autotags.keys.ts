/**
 * Builds cache keys; a config's key extends the list's key.
 */
export const autotagsKeys = {
  list: ["autotags-api", "autotags-list"],
  get: (cannedId: string | null) => ["autotags-api", "autotags-list", cannedId],
};
