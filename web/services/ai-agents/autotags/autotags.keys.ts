/**
 * Builds cache keys: configs sit below their list, predictions apart from it.
 */
export const autotagsKeys = {
  list: ["autotags-api", "autotags-list"],
  get: (cannedId: string | null) => ["autotags-api", "autotags-list", cannedId],
  getPredictions: (threadId: string) => ["autotags-api", "predictions", threadId],
};
