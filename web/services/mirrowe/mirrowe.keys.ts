/**
 * Builds the cache keys; a story's key extends the list's.
 */
const all = ["mirrowe-api"];

export const mirroweKeys = {
  stories: [...all, "stories"],
  story: (id: string | null) => [...all, "stories", id],
  knowledge: [...all, "knowledge"],
};
